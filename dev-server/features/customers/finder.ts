import { z } from 'zod';
import type { CustomerFilterChoices, PickedCustomer } from '@/services/customers';
import { tabOf } from '@/services/customers/customerTab';
import type { FinderAnswer } from '@/services/customers/finder/find';
import { tight } from '@/services/customers/search/folding';
import { parseQuery } from '@/services/customers/search/parseQuery';
import { sortRows, tierOf } from '@/services/customers/search/ranking';
import type { Company } from '../../company/company';
import {
  type Customer,
  centersOf,
  kinds,
  refOf,
  specialties,
  titleOf,
} from '../../company/customers/customers';
import { teamOf, type Viewer } from '../../company/people/people';
import type { Feature } from '../../ground/feature';

const text = z.string().optional();
const search = z.strictObject({
  q: text,
  ctype: z.enum(['doctor', 'pharmacy', 'center', 'other']).optional(),
});
const query = search.extend({
  page: z.coerce.number().int().positive(),
  scope: z.enum(['all', 'mine', 'team']).optional(),
  spec: text,
  city: text,
  center: z.coerce.number().int().optional(),
});

const PAGE = 30;

/** The search of every form. */
export const finder: Feature = ({ call, company }) => {
  call('GET /customers/find', { query }, ({ query: { page, q, ...filters }, ...viewer }): FinderAnswer => {
    const found = ranked(q, company.customers.filter(passes(company, viewer, filters)));
    return { rows: found.slice(PAGE * (page - 1), PAGE * page).map(pickedOf), total: found.length };
  });

  /** What servers without a finder have. */
  call('GET /search', { query: search }, ({ query: { q, ctype } }): PickedCustomer[] =>
    ranked(
      q,
      company.customers.filter((one) => !ctype || one.type === ctype),
    )
      .slice(0, PAGE)
      .map(pickedOf),
  );

  call('GET /customers/filters', {}, (): CustomerFilterChoices => {
    const { customers } = company;
    const cities = counted(customers.map(({ city }) => city));
    const doctors = counted(customers.flatMap(centersOf));
    return {
      cities: [...cities].map(([name, n]) => ({ name, n })).sort((a, b) => b.n - a.n),
      centers: customers
        .filter(({ type }) => type === 'center')
        .map(({ id, name, city, kind }) => ({ id, name, city, kind, n: doctors.get(id) ?? 0 }))
        .sort((a, b) => b.n - a.n),
    };
  });
};

function counted<Item>(items: Item[]): Map<Item, number> {
  const counts = new Map<Item, number>();
  for (const item of items) counts.set(item, (counts.get(item) ?? 0) + 1);
  return counts;
}

interface Filters {
  ctype?: string;
  scope?: string;
  spec?: string;
  city?: string;
  center?: number;
}

/** Whether a customer stands on the list of the viewer, or of somebody in the viewer's team. */
export function isOnList(company: Company, viewer: Viewer, scope: string | undefined) {
  const team = scope === 'team' ? teamOf(company, viewer) : [viewer.person];
  const ids = new Set(team.map(({ id }) => id));
  return ({ reps }: Customer) => reps.some((id) => ids.has(id));
}

export function passes(company: Company, viewer: Viewer, filters: Filters) {
  const { ctype, scope = 'all', spec, city, center } = filters;
  const onList = isOnList(company, viewer, scope);
  return (customer: Customer): boolean =>
    (!ctype || tabOf({ ctype: customer.type, kind: customer.kind }) === ctype) &&
    (scope === 'all' || onList(customer)) &&
    (!spec || customer.specialty === spec) &&
    (!city || tight(customer.city) === tight(city)) &&
    (!center || centersOf(customer).includes(center));
}

/** Those that match the text, best first; all of them when there is none. */
export function ranked(q: string | undefined, customers: Customer[]): Customer[] {
  const asked = parseQuery(q ?? '');
  const rows = customers.flatMap((customer) => {
    const { type, id, name, address } = customer;
    const tier = q ? (asked.code === id ? 1 : tierOf(asked, name, address)) : 0;
    return tier === undefined ? [] : [{ customer, ctype: type, name, own: false, tier }];
  });
  return sortRows(asked, rows).map(({ customer }) => customer);
}

function pickedOf(customer: Customer): PickedCustomer {
  const { type, kind, specialty, city, district } = customer;
  const title = titleOf(customer);
  return {
    id: refOf(customer),
    label: type === 'doctor' && specialty ? `${title} | ${specialties[specialty]}` : title,
    sub: [type !== 'doctor' && kinds[kind], city, district].filter(Boolean).join(' · '),
  };
}
