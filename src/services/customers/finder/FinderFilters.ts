import type { Role } from '@/core/client';
import type { CustomerTab } from '@/services/customers/customerTab';

/** Everybody, a rep's own list, or the customers of a manager's team. */
export type Scope = 'all' | 'mine' | 'team';

/** What narrows the search for a customer. */
export interface FinderFilters {
  scope?: Scope;
  ctype?: CustomerTab;
  /** A specialty's key. */
  spec?: string;
  city?: string;
  /** A centre's id. */
  center?: number;
}

/** The filters as the server's finder takes them. */
export const finderQuery = ({ scope, ctype, spec, city, center }: FinderFilters) => ({
  scope,
  ctype,
  spec,
  city,
  center,
});

/** The scope that a role has beside "all". */
export const ownScope: Record<Role, Scope> = { rep: 'mine', manager: 'team', admin: 'all' };

let latest: FinderFilters = { scope: 'all' };

/** The filters that were last in use: the next picker begins with them, for as long as the app runs. */
export const filterMemory = {
  /** A scope that this role can't choose, and couldn't leave, counts as "all". */
  recall: (role: Role): FinderFilters => ({
    ...latest,
    scope: latest.scope === ownScope[role] ? latest.scope : 'all',
  }),
  keep(filters: FinderFilters) {
    latest = filters;
  },
  keepCity(city: string | undefined) {
    latest = { ...latest, city };
  },
};
