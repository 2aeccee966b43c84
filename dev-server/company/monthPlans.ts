import { addDays, g2j, isoDay, JMONTHS, partsOf } from '@/core/format';
import type { Person } from './people';

/** The plan of a rep's month, and how far it has got. Without one, the month is a draft. */
export interface StoredMonthPlan {
  id: number;
  rep_id: string;
  /** "1405-08" */
  month: string;
  status: 'draft' | 'submitted' | 'approved' | 'rejected';
  late: boolean;
  note: string | null;
  /** Null: a rule decided. */
  decided_by: string | null;
  decided_at: string | null;
  submitted_at: string | null;
}

/** The Jalali month of a day, "1405-08". */
export function monthKey(day: string): string {
  const [year, month] = g2j(...partsOf(day));
  return `${year}-${String(month).padStart(2, '0')}`;
}

export const monthName = (key: string): string => JMONTHS[Number(key.slice(5)) - 1] ?? '';

/** This month's plans were approved and so were those before; nobody has sent the next. */
export function makeMonthPlans(people: Person[]): StoredMonthPlan[] {
  const today = isoDay();
  const months = new Set([31, 0].map((ago) => monthKey(addDays(today, -ago))));
  const approved = {
    status: 'approved',
    late: false,
    note: null,
    submitted_at: `${addDays(today, -32)}T10:20:00`,
    decided_at: `${addDays(today, -31)}T12:40:00`,
  } as const;
  return people
    .filter(({ role, fieldWork }) => role === 'rep' || fieldWork)
    .flatMap(({ id, managerId }) =>
      [...months].map((month) => ({ rep_id: id, month, decided_by: managerId, ...approved })),
    )
    .map((plan, at) => ({ id: at + 1, ...plan }));
}
