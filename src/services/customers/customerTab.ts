import type { CustomerType } from './reference';

/** How lists part the customers: laboratories, distributors and authorities stand apart from the pharmacies. */
export type CustomerTab = CustomerType | 'other';

const OTHER_KINDS = ['lab', 'distributor', 'fda'];

export function tabOf({ ctype, kind }: { ctype: string; kind?: string | null }): CustomerTab {
  if (ctype === 'doctor' || ctype === 'center') return ctype;
  return kind && OTHER_KINDS.includes(kind) ? 'other' : 'pharmacy';
}
