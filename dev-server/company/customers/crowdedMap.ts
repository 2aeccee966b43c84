import { addDays, isoDay } from '@/core/format';
import type { Company } from '../company';

/** As many doctors of one city have no better position than its middle. */
const CROWD = 25;

/** What makes a map hard to read: a crowd on one point and a few in another city; and a day in an order of its own. */
export function addCrowdedMap({ people, customers, plans }: Company): void {
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const free = (city: string) =>
    customers.filter(
      (one) => one.type === 'doctor' && one.city === city && one.geo === 'city' && one.reps.length === 0,
    );
  const own = { reps: [idOf('rep21')], targets: [idOf('rep21')] };
  for (const one of free('اصفهان').slice(0, CROWD)) Object.assign(one, own, { places: [] });
  for (const one of free('شیراز').slice(0, 3)) Object.assign(one, own);

  const tomorrow = addDays(isoDay(), 1);
  const ordered = plans.filter(({ rep_id, date }) => String(rep_id) === idOf('rep4') && date === tomorrow);
  for (const [at, plan] of ordered.reverse().entries()) plan.place = at + 1;
}
