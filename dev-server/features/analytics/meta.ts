/*
 * Puts together what the dashboard lets an account choose from: views, filter values, periods and
 * metrics, with how fresh the data is. The filter values are derived from the reps and product
 * lines within the viewer's reach, so what is offered follows the account. Periods, comparisons
 * and metric definitions are the same for everyone.
 */
import type { BiMeta } from '@/analytics/context/BiMeta';
import { g2j, isoDay, JMONTHS, partsOf } from '@/core/format';
import type { Company } from '../../company/company';
import { GRADES, specialties } from '../../company/customers/customers';
import { linesOf, type Viewer } from '../../company/people/people';
import { METRICS } from './metrics';
import { CTYPES, reachOf, viewsOf } from './scope';
import { COMPARE, PERIODS } from './spans';

/**
 * An admin who is looking at things as a rep loses this right for that time.
 */
export const mayWeigh = ({ person, asRep }: Viewer) => person.role === 'admin' && !asRep;

/** What the dashboard offers to an account. */
export function metaOf(company: Company, viewer: Viewer): BiMeta {
  const views = viewsOf(company, viewer);
  const reps = reachOf(company, viewer, 'rep');
  // Only managers of reps within reach are offered. Where a rep has no manager, the value simply
  // matches nobody in the people list.
  const ids = new Set(reps.map(({ managerId }) => managerId));
  // Inactive lines drop out here and their products with them, but a line that a rep within reach
  // belongs to is added to the line filter again below.
  const lines = linesOf(company, viewer).filter(({ active }) => active);
  const seen = new Set(reps.map(({ id }) => Number(id)));
  const records = company.visits.filter(({ rep_id }) => seen.has(rep_id)).map((visit) => visit.created_at);
  // The sales note names the month before the current one: month 5 gives index 3, the fourth
  // month, and month 1 wraps round to index 11, the twelfth. `field` is the latest creation time
  // of the visits, or null without any.
  const [, month] = g2j(...partsOf(isoDay()));
  return {
    views,
    filters: {
      reps: reps.map(({ id, name, area, line, region }) => ({
        id: Number(id),
        name,
        area,
        line: line?.name ?? null,
        province: region,
      })),
      lines: [...new Set([...lines, ...reps.flatMap(({ line }) => line ?? [])].map(({ name }) => name))],
      managers: company.people
        .filter(({ id }) => ids.has(id))
        .map(({ id, name }) => ({ id: Number(id), name })),
      provinces: [...new Set(reps.flatMap(({ region }) => region ?? []))],
      products: lines.flatMap(({ products }) => products),
      ctypes: CTYPES,
      specialties: Object.entries(specialties).map(([id, label]) => ({ id, label })),
      grades: [...GRADES],
    },
    periods: PERIODS,
    compare: COMPARE,
    metrics: METRICS,
    freshness: { field: records.sort().at(-1) ?? null, sales: `پایان ${JMONTHS[(month + 10) % 12]}` },
    can_weights: mayWeigh(viewer),
  };
}
