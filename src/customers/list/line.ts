import { fa } from '@/core/format';
import type { Meta } from '@/core/reads';
import { type CustomerTab, type CustomerType, type KeptCustomerRow, titleOf } from '@/services/customers';
import { visitAgo } from '../visitAgo';
import type { CustomerListRow, ListedRep } from './types';

/** A customer as the list shows it, from the server or from the phone. */
export interface ListedCustomer {
  ctype: CustomerType;
  id: number;
  title: string;
  /** On the target list. */
  isTarget: boolean;
  /** Marked where everybody's customers are shown. */
  isMine: boolean;
  /** A doctor's specialty, another customer's kind. */
  what: string | null | undefined;
  /** A doctor's grade, as `Ranks` takes it. */
  grade: { badge?: string | null; rank?: string | null } | null;
  rating: string | null | undefined;
  /** How many work in a centre. */
  doctors: number | null | undefined;
  /** The name of the rep, for managers. */
  rep: string | null;
  city: string | null | undefined;
  address: string | null | undefined;
  last: string;
}

const NONE = '—';

/** The last visit for the viewer's line, and for another one. */
export function lastText(visits: Partial<CustomerListRow>, today: string): string {
  const { last, last_absent, last_other, last_other_line, last_other_absent } = visits;
  const own = last ? visitAgo(last, today, last_absent) : NONE;
  if (!last_other) return own;
  return `${own}؛ لاین ${last_other_line || 'دیگر'}: ${visitAgo(last_other, today, last_other_absent)}`;
}

interface View {
  tab: CustomerTab;
  /** It has a column for ratings, whatever the tab. */
  isTable: boolean;
  isRep: boolean;
  /** Everybody's customers are shown. */
  isAll: boolean;
  reps: readonly ListedRep[];
  /** Persian names by subject and key. */
  labels: NonNullable<Meta['labels']>;
  today: string;
}

const named = (names: Record<string, string> | null | undefined, key: string | null | undefined) =>
  key ? (names?.[key] ?? key) : null;

export function lineOf(
  row: CustomerListRow,
  { tab, isTable, isRep, isAll, reps, labels, today }: View,
): ListedCustomer {
  const { ctype, id, city, address, rep_id } = row;
  const isDoctor = ctype === 'doctor';
  const rep = reps.find((one) => String(one.id) === String(rep_id));
  return {
    ctype,
    id,
    title: titleOf(row),
    isTarget: !!row.target,
    isMine: isRep && isAll && !!row.own,
    what: isDoctor ? named(labels.specialty, row.specialty) : named(labels.kind, row.kind),
    grade: isDoctor ? row : null,
    rating: ctype === 'pharmacy' && (isTable || tab !== 'other') ? row.rating : null,
    doctors: ctype === 'center' ? row.doctors : null,
    rep: isRep ? null : (rep?.name ?? (rep_id ? fa(rep_id) : NONE)),
    city,
    address,
    last: lastText(row, today),
  };
}

export const keptLine = (row: KeptCustomerRow, today: string): ListedCustomer => ({
  ctype: row.ctype,
  id: row.id,
  title: titleOf(row),
  isTarget: !!row.target,
  isMine: false,
  what: row.sub,
  grade: row.ctype === 'doctor' ? { rank: row.rank } : null,
  rating: row.ctype === 'doctor' ? null : row.rank,
  doctors: null,
  rep: null,
  city: row.city,
  address: row.address,
  last: lastText(row, today),
});
