/*
 * Measures from the stored plans and visits how far a rep followed the plan over the 30 days
 * before today.
 */
import { addDays, isoDay } from '@/core/format';
import type { Company } from '../../company/company';
import type { Person } from '../../company/people/people';
import { planState } from './entries';

/** How a rep kept to the plan in the last 30 days. */
export function adherence({ visits, plans }: Company, rep: Person) {
  const since = addDays(isoDay(), -30);
  // Today's plans stay out, since they can still be done.
  const own = plans.filter(
    ({ rep_id, date, kind }) =>
      String(rep_id) === rep.id &&
      date >= since &&
      date < isoDay() &&
      (kind === 'visit' || kind === 'double'),
  );
  const of = (state: string) => own.filter((plan) => planState(plan) === state).length;
  const [done, missed] = [of('done'), of('missed')];
  const made = visits.filter(({ rep_id, checkin }) => String(rep_id) === rep.id && checkin >= since).length;
  // Cancelled plans enter neither count: 6 done and 2 missed give 0.75, and with no plans at all
  // the divisor 1 gives 0 instead of NaN.
  return { rate: done / (done + missed || 1), done, missed, unplanned: Math.max(0, made - done) };
}
