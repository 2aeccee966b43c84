import type { CustomerTab, FinderFilters } from '@/services/customers';

export const CUSTOMER_TABS: readonly { id: CustomerTab; label: string }[] = [
  { id: 'doctor', label: 'پزشکان' },
  { id: 'pharmacy', label: 'داروخانه‌ها' },
  { id: 'center', label: 'بیمارستان‌ها و مراکز' },
  { id: 'other', label: 'سایر مراکز' },
];

export const RANK_CHOICES: Record<CustomerTab, readonly string[]> = {
  doctor: ['KOL', 'A+', 'A', 'B+', 'B', 'C'],
  pharmacy: ['A+', 'A', 'B+', 'B', 'C', '1'],
  center: [],
  other: [],
};

export const KIND_CHOICES: Record<CustomerTab, readonly string[]> = {
  doctor: [],
  pharmacy: [],
  center: ['hospital', 'clinic'],
  other: ['lab', 'distributor', 'fda'],
};

/** What the list is narrowed to: the query of `/customers`. Also what an address may carry. */
export interface CustomerListFilters {
  type: CustomerTab;
  q?: string;
  /** A specialty's key. */
  spec?: string;
  rank?: string;
  /** The doctors that were graded for this product. */
  product?: string;
  kind?: string;
  /** A rep's id; "-" for customers whom nobody visits. */
  rep?: string;
  /** "1": the target list alone. */
  target?: '1' | '0';
  city?: string;
  /** A centre's id. */
  center?: string;
  /** Everybody's customers; without it the rep's own, or the team's. */
  scope?: 'all';
}

type Params = Partial<Record<string, string | string[]>>;

/** The filters that an address asks for; what it doesn't know is left out. */
export function initial(params: Params): CustomerListFilters {
  const text = (name: keyof CustomerListFilters) => {
    const value = params[name];
    return typeof value === 'string' && value ? value : undefined;
  };
  const oneOf = <Value extends string>(name: keyof CustomerListFilters, values: readonly Value[]) =>
    values.find((value) => value === text(name));
  const given = {
    q: text('q'),
    spec: text('spec'),
    rank: text('rank'),
    product: text('product'),
    kind: text('kind'),
    rep: text('rep'),
    target: oneOf('target', ['1', '0']),
    city: text('city'),
    center: text('center')?.match(/^\d+$/)?.[0],
    scope: oneOf('scope', ['all']),
  };
  const type =
    oneOf(
      'type',
      CUSTOMER_TABS.map(({ id }) => id),
    ) ?? 'doctor';
  return { type, ...Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)) };
}

/** An address that names nothing but the first tab leaves the list as it is. */
export const asksForMore = (filters: CustomerListFilters): boolean =>
  filters.type !== 'doctor' || Object.keys(filters).length > 1;

/** A rep's own doctors are the target list until the rep wants to see all of them. */
export const wantsTargets = ({ target, scope }: CustomerListFilters, isRep: boolean): boolean =>
  (target ?? defaultTarget(scope, isRep)) === '1';

const defaultTarget = (scope: CustomerListFilters['scope'], isRep: boolean) =>
  isRep && scope !== 'all' ? '1' : '0';

/** How many of the further filters are in force. */
export function activeFilters(filters: CustomerListFilters, isRep: boolean): number {
  const { rank, product, kind, rep, target, scope } = filters;
  const chosen = [rank, product, kind, rep].filter(Boolean).length;
  return chosen + Number(target !== undefined && target !== defaultTarget(scope, isRep));
}

/** Another tab keeps what holds for every kind of customer. */
export const onTab = (
  type: CustomerTab,
  { q, rep, scope, city }: CustomerListFilters,
): CustomerListFilters => ({ type, q, rep, scope, city });

/** The list's filters as the finder's bar shows them. */
export function toBar(
  { type, scope, spec, city, center }: CustomerListFilters,
  isRep: boolean,
): FinderFilters {
  const isDoctor = type === 'doctor';
  return {
    scope: scope ?? (isRep ? 'mine' : 'team'),
    city,
    ...(isDoctor && { spec, center: center === undefined ? undefined : Number(center) }),
  };
}

export function fromBar(
  filters: CustomerListFilters,
  { scope, spec, city, center }: FinderFilters,
): CustomerListFilters {
  const all = scope === 'all' ? scope : undefined;
  return {
    ...filters,
    scope: all,
    spec,
    city,
    center: center === undefined ? undefined : String(center),
    // the target list is a part of the own one
    ...(all && !filters.scope && { target: undefined }),
  };
}
