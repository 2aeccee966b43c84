import { addDays, isoDay } from '@/core/format';
import type { Random } from '../../ground/random';
import type { Customer, CustomerType } from '../customers/customers';
import type { Person } from '../people/people';

/** What an item of a plan remembers. Records that stand in the calendar have it too. */
export interface PlanMarks {
  /** Its place in the day, once the rep has set the order. */
  place: number | null;
  /** Who set its time. */
  time_set_by: string | null;
  /** As it was when its month was approved. */
  baseline: { date: string; kind: string } | null;
  /** Added (1) or changed (2) after its week had begun. */
  lock_change: 1 | 2 | null;
  /** Why it was last changed. */
  change_reason: string | null;
}

/** Something in a rep's plan. */
export interface Plan extends PlanMarks {
  id: number;
  rep_id: number;
  date: string;
  time: string | null;
  kind: 'visit' | 'double' | 'office' | 'meeting' | 'leave';
  state: 'planned' | 'done' | 'missed' | 'cancelled';
  ctype: CustomerType | null;
  cid: number | null;
  /** Of what has no customer. */
  title: string | null;
  note: string | null;
  companion_id: number | null;
  /** The visit that fulfilled it. */
  visit_id: number | null;
  /** The company's own visit type that it is to be recorded with. */
  type: string | null;
  end_time: string | null;
  /** Who planned it; null for the rep. */
  made_by: string | null;
  /** An automatic plan added it. */
  isAuto: boolean;
}

/** The last number that each list has given out. What was taken out again leaves its own unused. */
const lastIds = new WeakMap<Plan[], number>();

/** Plans a visit, unless told otherwise. */
export function addPlan(plans: Plan[], of: Partial<Plan> & Pick<Plan, 'rep_id' | 'date'>): Plan {
  const id = Math.max(lastIds.get(plans) ?? 0, plans.at(-1)?.id ?? 0) + 1;
  lastIds.set(plans, id);
  const added: Plan = {
    id,
    time: null,
    kind: 'visit',
    state: 'planned',
    ctype: null,
    cid: null,
    title: null,
    note: null,
    companion_id: null,
    visit_id: null,
    type: null,
    end_time: null,
    made_by: null,
    isAuto: false,
    place: null,
    time_set_by: null,
    baseline: null,
    lock_change: null,
    change_reason: null,
    ...of,
  };
  plans.push(added);
  return added;
}

/** Takes items out as if they had never been there. */
export function removePlans(plans: Plan[], removed: readonly Plan[]): void {
  plans.splice(0, plans.length, ...plans.filter((one) => !removed.includes(one)));
}

/** Keeps an item as it is now: its month was approved with it. */
export const approve = (plan: Plan): Plan =>
  Object.assign(plan, { baseline: { date: plan.date, kind: plan.kind } });

/** The plans of today and the coming days. The first rep's manager goes along three times, and once to a meeting. */
export function makePlans(random: Random, people: Person[], customers: Customer[]): Plan[] {
  const today = isoDay();
  const plans: Plan[] = [];
  const add = (person: Person, days: number, more: Partial<Plan>) =>
    approve(addPlan(plans, { rep_id: Number(person.id), date: addDays(today, days), ...more }));

  for (const person of people.filter(({ role, fieldWork }) => role === 'rep' || fieldWork)) {
    const own = customers.filter(({ reps, type }) => type === 'doctor' && reps.includes(person.id));
    if (person.username === 'rep') {
      const companion_id = Number(person.managerId);
      add(person, 0, { ctype: 'doctor', cid: 10 });
      add(person, 0, { ctype: 'doctor', cid: 1, time: '11:00', kind: 'double', companion_id });
      add(person, 0, { ctype: 'doctor', cid: 2 });
      add(person, 0, { ctype: 'pharmacy', cid: 2, time: '17:30' });
      add(person, 0, { kind: 'office', title: 'گزارش هفته', time: '08:30' });
      add(person, 1, { ctype: 'doctor', cid: 7, kind: 'double', companion_id });
      add(person, 4, { ctype: 'doctor', cid: 9, time: '16:00', kind: 'double', companion_id });
      add(person, 2, { kind: 'double', title: 'همراهی در داروخانه‌های ونک', companion_id });
    } else if (own.length > 0)
      for (let days = 0; days < 5; days++)
        for (let nth = 0; nth < 4; nth++) add(person, days, { ctype: 'doctor', cid: random.pick(own).id });
  }
  return plans;
}
