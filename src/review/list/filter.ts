import { weekStart } from '@/core/format';
import type { VisitsFilter } from './types';

/** What other screens may ask for when they open the list. */
const IN_ADDRESS = [
  'rep',
  'from',
  'to',
  'ctype',
  'product',
  'reaction',
  'source',
  'valid',
  'review',
] as const satisfies (keyof VisitsFilter)[];

type Blank<Filter> = { [Key in keyof Filter]?: Filter[Key] | null };

/** Only the keys that narrow something down. */
export const clean = (filter: Blank<VisitsFilter>): VisitsFilter =>
  Object.fromEntries(Object.entries(filter).filter(([, value]) => value != null && value !== ''));

export const fromAddress = (params: Partial<Record<string, string | string[]>>): VisitsFilter =>
  clean(
    Object.fromEntries(IN_ADDRESS.flatMap((key) => (Array.isArray(params[key]) ? [] : [[key, params[key]]]))),
  );

export interface QuickFilter {
  label: string;
  /** A key without a value must be missing. */
  wanted: VisitsFilter;
}

export const quickFilters = (today: string): QuickFilter[] => [
  { label: 'امروز', wanted: { from: today, to: today } },
  { label: 'این هفته', wanted: { from: weekStart(today), to: undefined } },
  { label: 'منتظر تأیید', wanted: { review: 'pending' } },
  { label: 'نامعتبر', wanted: { valid: '0' } },
];

export const isOn = ({ wanted }: QuickFilter, filter: VisitsFilter): boolean =>
  (Object.keys(wanted) as (keyof VisitsFilter)[]).every((key) => filter[key] === wanted[key]);
