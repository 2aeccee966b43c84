import { api, isUnknownPath } from '@/core/client';
import type { CustomerType, PickedCustomer } from '@/services/customers/reference';
import { type FinderFilters, finderQuery } from './FinderFilters';

/** The answer of `/customers/find`. */
export interface FinderAnswer {
  rows: PickedCustomer[];
  /** Of all pages. */
  total: number;
}

const LONGEST_MS = 15_000;

/** So much of a name is needed for a search without filters. */
export const FEWEST_LETTERS = 2;

/** Where the others aren't told apart from the pharmacies. */
export const plainType = (ctype: FinderFilters['ctype']): CustomerType | undefined =>
  ctype === 'other' ? 'pharmacy' : ctype;

/** One page of the server's finder. A server that has none yet is asked for its plain search. */
export async function find(text: string, filters: FinderFilters, page: number): Promise<FinderAnswer> {
  const q = text.trim();
  try {
    const query = { q, page, ...finderQuery(filters) };
    const { rows, total } = await api.get<Partial<FinderAnswer>>('/customers/find', query, LONGEST_MS);
    return { rows: rows ?? [], total: total ?? 0 };
  } catch (error) {
    if (!isUnknownPath(error)) throw error;
    if (q.length < FEWEST_LETTERS) {
      // by a page a gateway may have answered: then the phone's own lists are searched
      if (error.status !== 404) throw error;
      return { rows: [], total: 0 };
    }
    const ctype = plainType(filters.ctype);
    const rows = await api.get<PickedCustomer[]>('/search', { q, ctype }, LONGEST_MS);
    return { rows, total: rows.length };
  }
}
