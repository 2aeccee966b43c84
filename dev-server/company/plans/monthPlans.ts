import { addDays, isoDay } from '@/core/format';
import type { Person } from '../people/people';
import { type PlanSpan, spanAt } from './planSpans';

/** The plan of a rep's month or cycle, and how far it has got. Without one, it is a draft. */
export interface StoredMonthPlan {
  id: number;
  rep_id: string;
  /** Key of its `PlanSpan`. */
  month: string;
  status: 'draft' | 'submitted' | 'approved' | 'rejected';
  late: boolean;
  note: string | null;
  /** Null: a rule decided. */
  decided_by: string | null;
  decided_at: string | null;
  submitted_at: string | null;
}

interface Plans {
  monthPlans: StoredMonthPlan[];
}

export const storedPlan = ({ monthPlans }: Plans, person: Person, { key }: PlanSpan) =>
  monthPlans.find(({ rep_id, month }) => rep_id === person.id && month === key);

export function addMonthPlan(monthPlans: StoredMonthPlan[], person: Person, month: string): StoredMonthPlan {
  const plan: StoredMonthPlan = {
    id: Math.max(0, ...monthPlans.map(({ id }) => id)) + 1,
    rep_id: person.id,
    month,
    status: 'draft',
    late: false,
    note: null,
    decided_by: null,
    decided_at: null,
    submitted_at: null,
  };
  monthPlans.push(plan);
  return plan;
}

/** What is going on was approved and so was what came before, but for a few reps; nobody has sent the next. */
export function makeMonthPlans(people: Person[]): StoredMonthPlan[] {
  const today = isoDay();
  const at = (ago: number) => `${addDays(today, -ago)}T10:20:00`;
  const plans: StoredMonthPlan[] = [];
  for (const person of people.filter(({ role, fieldWork }) => role === 'rep' || fieldWork))
    for (const key of new Set([31, 0].map((ago) => spanAt(person, addDays(today, -ago)).key)))
      Object.assign(addMonthPlan(plans, person, key), {
        status: 'approved',
        decided_by: person.managerId,
        submitted_at: at(32),
        decided_at: at(31),
      });

  const change = (username: string, plan: Partial<StoredMonthPlan>) => {
    const person = people.find((one) => one.username === username);
    const now =
      person && plans.find((one) => one.rep_id === person.id && one.month === spanAt(person, today).key);
    if (now) Object.assign(now, { decided_by: null, decided_at: null, ...plan });
  };
  change('rep3', {
    status: 'rejected',
    note: 'پزشکان A فردیس در هیچ روزی نیستند؛ دوشنبه‌ها را هم پر کنید.',
    submitted_at: at(3),
    decided_at: at(2),
    decided_by: people.find(({ username }) => username === 'manager')?.id ?? null,
  });
  change('rep5', { status: 'draft', submitted_at: null });
  change('rep7', { status: 'draft', submitted_at: null });
  change('rep10', { status: 'submitted', late: true, submitted_at: at(0) });
  // a rule decided
  change('rep6', { submitted_at: at(31), decided_at: at(31) });
  return plans;
}
