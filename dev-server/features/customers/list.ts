import { z } from 'zod';
import type { CustomerListPage, CustomerListRow } from '@/customers/list/types';
import { type CustomerTab, tabOf } from '@/services/customers/customerTab';
import type { Company } from '../../company/company';
import { type Customer, centersOf, gradeText } from '../../company/customers/customers';
import { isRep, lineOf, type Person, teamOf, type Viewer } from '../../company/people/people';
import type { Feature } from '../../ground/feature';
import { isOnList, passes, ranked } from './finder';
import { rankOf } from './offline';

const TABS = ['doctor', 'pharmacy', 'center', 'other'] as const satisfies CustomerTab[];

const text = z.string().optional();
const query = z.strictObject({
  type: z.enum(TABS),
  page: z.coerce.number().int().positive(),
  q: text,
  spec: text,
  rank: text,
  product: text,
  kind: text,
  rep: text,
  target: z.enum(['0', '1']).optional(),
  city: text,
  center: z.coerce.number().int().optional(),
  scope: z.literal('all').optional(),
});
type Query = z.output<typeof query>;

const PAGE = 30;

/** The customers tab. */
export const list: Feature = ({ call, company }) => {
  call('GET /customers', { query }, ({ query: asked, ...viewer }): CustomerListPage => {
    const { page, type, q } = asked;
    const scope = asked.scope ?? (isRep(viewer) ? 'mine' : 'team');
    const found = company.customers.filter(inForce(company, viewer, { ...asked, scope }));
    const matching = ranked(q, found);
    const rows = matching.filter((one) => tabOfCustomer(one) === type);
    const team = teamOf(company, viewer);
    return {
      page,
      pages: Math.max(1, Math.ceil(rows.length / PAGE)),
      total: rows.length,
      scope,
      rows: rows
        .slice(PAGE * (page - 1), PAGE * page)
        .map((customer) => rowOf(company, customer, viewer, team)),
      reps: team.map(({ id, name, area }) => ({ id: Number(id), name, area, active: true })),
      products: company.lines.flatMap((line) => line.products.map((name) => ({ name, line: line.name }))),
      counts: Object.fromEntries(
        TABS.map((tab) => [tab, matching.filter((one) => tabOfCustomer(one) === tab).length]),
      ),
    };
  });
};

const tabOfCustomer = ({ type, kind }: Customer) => tabOf({ ctype: type, kind });

function inForce(company: Company, viewer: Viewer, asked: Omit<Query, 'scope'> & { scope: string }) {
  const { spec, city, center, scope, rank, product, kind, rep, target } = asked;
  const isThere = passes(company, viewer, { scope, spec, city, center });
  const own = isRep(viewer);
  const isOwn = isOnList(company, viewer, undefined);
  // a rep's own doctors are the target list, unless the rep wants to see all of them
  const wantsTargets = (target ?? (own && scope !== 'all' ? '1' : '0')) === '1';
  return (customer: Customer): boolean => {
    const { type, targets, reps, grades } = customer;
    const isTarget = own ? targets.includes(viewer.person.id) : targets.length > 0;
    return (
      isThere(customer) &&
      (!wantsTargets || type !== 'doctor' || isTarget) &&
      (!rank || rankOf(company, customer, viewer) === rank) &&
      (!product || gradeText(grades[product]) !== null) &&
      (!kind || customer.kind === kind) &&
      (!rep || (rep === '-' ? reps.length === 0 : reps.includes(rep))) &&
      (scope !== 'mine' || isOwn(customer))
    );
  };
}

function rowOf(company: Company, customer: Customer, viewer: Viewer, team: Person[]): CustomerListRow {
  const { type, id, name, specialty, kind, city, address, targets, reps, rating } = customer;
  const { person } = viewer;
  const line = lineOf(viewer);
  const visits = company.visits.filter(({ ctype, cid }) => ctype === type && cid === id);
  const last = visits.findLast((visit) => !line || visit.line === line.name);
  const other = line && visits.findLast((visit) => visit.line !== line.name);
  const holder = reps.find((one) => team.some((rep) => rep.id === one)) ?? reps[0];
  return {
    ctype: type,
    id,
    name,
    ...(type === 'doctor' ? { specialty } : { kind }),
    city,
    address,
    target: isRep(viewer) ? targets.includes(person.id) : targets.length > 0,
    own: reps.includes(person.id),
    ...(type === 'pharmacy' && { rating }),
    ...(type === 'center' && {
      doctors: company.customers.filter((one) => centersOf(one).includes(id)).length,
    }),
    rep_id: holder ? Number(holder) : null,
    ...(type === 'doctor' && {
      badge: line ? rankOf(company, customer, viewer) : null,
      rank: rankOf(company, customer, viewer),
    }),
    last: last?.checkin ?? null,
    last_absent: last?.absent ?? false,
    ...(other && { last_other: other.checkin, last_other_line: other.line, last_other_absent: other.absent }),
  };
}
