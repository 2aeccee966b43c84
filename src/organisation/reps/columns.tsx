import type { ReactNode } from 'react';
import { fa, ratio } from '@/core/format';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { CoverageCell, type TeamKpiRow, VisitsCell } from '@/desk/team';

interface Column {
  label: string;
  /** Of the row's width. */
  share: number;
  cell: (row: TeamKpiRow) => ReactNode;
}

/** From here on a rep's invalid visits are many. */
const MANY_INVALID = 4;

const small = (text: string, ltr = false) => (
  <T v="small" ltr={ltr} numberOfLines={2}>
    {text}
  </T>
);

export const nfText = ({ nf, nf_target }: TeamKpiRow) => ratio(fa(nf ?? 0), fa(nf_target ?? 0));

const ALWAYS: Column[] = [
  { label: 'ویزیت / هدف', share: 1.4, cell: (row) => <VisitsCell k={row} /> },
  { label: 'پوشش', share: 0.9, cell: (row) => <CoverageCell k={row} /> },
  {
    label: 'نامعتبر',
    share: 0.7,
    cell: ({ invalid }) =>
      invalid ? <Badge label={fa(invalid)} tone={invalid >= MANY_INVALID ? 'red' : 'neutral'} /> : small('۰'),
  },
];

const WIDE: Column[] = [
  ...ALWAYS,
  { label: 'NF / هدف', share: 0.7, cell: (row) => small(nfText(row)) },
  { label: 'دابل', share: 0.7, cell: ({ double }) => small(fa(double ?? 0)) },
  { label: 'MI', share: 0.7, cell: ({ mi }) => small(fa(mi ?? 0)) },
  { label: 'کد', share: 0.7, cell: ({ rep }) => small(rep.username || '—', true) },
];

const WIDEST: Column[] = [
  ...WIDE,
  { label: 'مدیر', share: 0.7, cell: ({ rep }) => small(rep.manager_name || '—') },
  { label: 'لاین', share: 0.7, cell: ({ rep }) => small(rep.line || '—') },
  { label: 'واحد', share: 0.7, cell: ({ rep }) => small(rep.unit || '—') },
];

/** What stands beside the name in a window of this width: always the same list, or each row would be drawn anew. */
export function columnsFor(width: number): Column[] {
  if (width >= 1200) return WIDEST;
  return width >= 900 ? WIDE : ALWAYS;
}

/** On the smallest phones the longest family name just fits, and so do the visits beside it. */
export const NAME_SHARE = 2.15;
export const GAP = 6;
