import { addDays, dayText, fa, g2j, JMONTHS, j2g, jmonthDays, partsOf, satIndex } from '@/core/format';
import type { Person } from '../people/people';

/** What is planned, sent and approved at once: a month, or a part of one where a region plans by cycles. */
export interface PlanSpan {
  /** "1405-08", "1405-08-h1", "1405-08-w3" */
  key: string;
  kind: 'month' | 'half' | 'week';
  /** Of the month. */
  name: string;
  first: string;
  last: string;
}

/** All others plan by months. */
const CYCLES: Record<string, PlanSpan['kind']> = { فارس: 'half', خراسان: 'week' };

/** The days of the Jalali month that holds a day. */
export function monthDays(day: string): string[] {
  const [year, month] = g2j(...partsOf(day));
  const first = dayText(...j2g(year, month, 1));
  return Array.from({ length: jmonthDays(year, month) }, (_, at) => addDays(first, at));
}

/** The Jalali month of a day, "1405-08". */
export function monthKey(day: string): string {
  const [year, month] = g2j(...partsOf(day));
  return `${year}-${String(month).padStart(2, '0')}`;
}

export const monthName = (key: string): string => JMONTHS[Number(key.slice(5, 7)) - 1] ?? '';

/** The days on which a part of the month begins. */
function firstDays(days: string[], kind: PlanSpan['kind']): string[] {
  if (kind === 'half') return [days[0] ?? '', days[15] ?? ''];
  return days.filter((day, at) => at === 0 || (kind === 'week' && satIndex(day) === 0));
}

/** What somebody plans of the month that holds a day: all of it, or its parts one by one. */
export function spansOf({ region }: Person, day: string): PlanSpan[] {
  const days = monthDays(day);
  const month = monthKey(day);
  const kind = CYCLES[region ?? ''] ?? 'month';
  const firsts = firstDays(days, kind);
  return firsts.map((first, at) => {
    const next = firsts[at + 1];
    return {
      key: kind === 'month' ? month : `${month}-${kind[0]}${at + 1}`,
      kind,
      name: monthName(month),
      first,
      last: next ? addDays(next, -1) : (days.at(-1) ?? first),
    };
  });
}

export const spanAt = (person: Person, day: string): PlanSpan => {
  const spans = spansOf(person, day);
  return spans.find(({ last }) => day <= last) ?? (spans[0] as PlanSpan);
};

/** The part that a key names; none for a key that this person has no plan for. */
export const spanBy = (person: Person, key: string): PlanSpan | undefined => {
  const first = dayText(...j2g(Number(key.slice(0, 4)), Number(key.slice(5, 7)), 1));
  return spansOf(person, first).find((span) => span.key === key);
};

export const NOUNS = { month: 'ماه', half: 'نیم‌ماه', week: 'هفته' } as const;

/** Such as "نیمه اول آبان" or "هفته ۲ آبان". */
export function spanLabel({ kind, key, name }: PlanSpan): string {
  if (kind === 'month') return name;
  const at = key.slice(-1);
  return kind === 'half' ? `نیمه ${at === '1' ? 'اول' : 'دوم'} ${name}` : `هفته ${fa(at)} ${name}`;
}
