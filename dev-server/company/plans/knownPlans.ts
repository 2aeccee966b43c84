import { addDays, isoDay, isWorkday } from '@/core/format';
import { randomFrom } from '../../ground/random';
import type { Company } from '../company';
import type { Customer } from '../customers/customers';
import { addPlan, approve, type Plan } from './plans';

/** So many days back every rep had a plan. */
const PAST = 30;

/** What was planned for the last weeks: most visits were, and some of what was planned didn't take place. */
export function addPastPlans({ people, customers, visits, plans }: Company): void {
  const random = randomFrom(9101);
  const today = isoDay();
  const first = addDays(today, -PAST);
  const missed = new Map<string, Customer[]>(
    people.map(({ id }) => [
      id,
      customers.filter(({ type, reps }) => type === 'doctor' && reps.includes(id)),
    ]),
  );
  let day = '';
  for (const visit of visits) {
    const { ctype, cid, rep_id, checkin, double_with, id } = visit;
    const date = checkin.slice(0, 10);
    if (date < first || date >= today) continue;
    const kind = double_with ? 'double' : 'visit';
    if (random.chance(0.8))
      approve(
        addPlan(plans, {
          rep_id,
          date,
          ctype,
          cid,
          kind,
          companion_id: double_with,
          state: 'done',
          visit_id: id,
        }),
      );
    const own = missed.get(String(rep_id)) ?? [];
    if (day !== `${rep_id} ${date}` && own.length > 0 && random.chance(0.4))
      approve(addPlan(plans, { rep_id, date, ctype: 'doctor', cid: random.pick(own).id, state: 'missed' }));
    day = `${rep_id} ${date}`;
  }
}

/** Items of the first rep's plan that show something worth seeing, each with what makes it so. */
export function addKnownPlans(company: Company): void {
  const { people, customers, plans } = company;
  const idOf = (username: string) => people.find((one) => one.username === username)?.id ?? '';
  const rep = idOf('rep');
  const manager = idOf('manager');
  const today = isoDay();
  const doctor = (cid: number) => ({ ctype: 'doctor', cid }) as const;
  const add = (days: number, more: Partial<Plan>) =>
    addPlan(plans, { rep_id: Number(rep), date: addDays(today, days), ...more });
  const planned = (days: number, more: Partial<Plan>) => approve(add(days, more));
  const moved = (days: number, from: number, more: Partial<Plan>) =>
    add(days, { ...more, baseline: { date: addDays(today, from), kind: more.kind ?? 'visit' } });

  // yesterday: every state, and every change that a week remembers
  planned(-1, { ...doctor(7), state: 'missed', type: 'launch', time: '12:00', note: 'نمونه تازه را ببرید.' });
  planned(-1, {
    ...doctor(2),
    state: 'cancelled',
    lock_change: 2,
    change_reason: 'مطب تعطیل بود.',
  });
  add(-1, { ...doctor(5), state: 'missed', lock_change: 1 });
  moved(-1, -3, { ...doctor(9), state: 'missed', kind: 'double', companion_id: Number(idOf('rep3')) });
  planned(-1, { kind: 'office', title: 'مرتب کردن نمونه‌ها' });
  planned(-1, { kind: 'leave', title: 'مرخصی ساعتی', state: 'done', time: '14:00', end_time: '16:00' });

  // somebody else's double visit, to which this rep goes along
  addPlan(plans, {
    rep_id: Number(idOf('rep2')),
    date: today,
    ...doctor(4),
    time: '13:30',
    kind: 'double',
    companion_id: Number(rep),
    note: 'درباره عوارض دارو بپرسیم.',
  });

  // the manager has made an appointment, and the rep has moved and changed things since the approval
  add(3, {
    ...doctor(10),
    time: '10:30',
    time_set_by: manager,
    made_by: manager,
    note: 'خودم با دکتر هماهنگ کرده‌ام.',
  });
  moved(3, 2, doctor(3));
  moved(3, 3, { ctype: 'pharmacy', cid: 1, state: 'cancelled' });

  // a day that holds more than anybody can do, and one without work
  const own = customers.filter(({ type, id, reps }) => type === 'doctor' && id > 10 && reps.includes(rep));
  const workday = (days: number) => (isWorkday(addDays(today, days)) ? days : days + 2);
  for (const { id } of own.slice(0, 15)) planned(workday(9), { ...doctor(id), isAuto: true });
  planned(workday(9) + 7, { kind: 'leave', title: 'مرخصی' });
}
