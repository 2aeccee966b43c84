import { daysBetween } from './days';
import { en, fa } from './digits';
import { JMONTHS, jdate } from './jalali';

/** Charts label their points MM/DD, in the Jalali calendar. */
export function chartDay(label: string): string {
  const [, month, day] = /^(\d{2})\/(\d{2})$/.exec(en(label)) ?? [];
  const name = JMONTHS[Number(month) - 1];
  return name ? `${fa(Number(day))} ${name}` : fa(label);
}

/** Components take `today` from `useToday`: a bare `isoDay()` would be worked out once, and still hold tomorrow. */
export function ago(day: string | null | undefined, today: string): string {
  if (!day) return '';
  const n = daysBetween(day, today);
  // The server's clock can be a little ahead of the phone's.
  if (n <= 0) return 'امروز';
  return n === 1 ? 'دیروز' : `${fa(n)} روز پیش`;
}

/** Hour and minute of a stamp or of a time. */
export function hm(stamp: string | null | undefined): string {
  if (!stamp) return '';
  const from = stamp.includes('T') ? stamp.indexOf('T') + 1 : stamp.indexOf(' ') + 1;
  return fa(stamp.slice(from, from + 5));
}

/** Minutes after midnight as a clock shows them. */
export function minutes(total: number): string {
  const two = (value: number) => String(value).padStart(2, '0');
  return fa(`${two(Math.floor(total / 60))}:${two(total % 60)}`);
}

/** A customer's grades, the best first. */
export const GRADE_ORDER = ['KOL', 'A+', 'A', 'B+', 'B', 'C'];

/** The overall grade, then each product's, the best first. */
export function rankStr(customer: {
  rank?: string | null;
  ranks?: Record<string, string | null> | null;
}): string {
  const place = (grade: string) => {
    const at = GRADE_ORDER.indexOf(grade);
    return at < 0 ? 9 : at;
  };
  const products = Object.entries(customer.ranks ?? {})
    .filter((entry): entry is [string, string] => !!entry[1])
    .sort(([, a], [, b]) => place(a) - place(b))
    .map(([product, grade]) => `${product} ${grade}`);
  return [customer.rank, ...products].filter(Boolean).join(' | ');
}

/** The reaction to each product when they differ, else the one reaction. */
export function reactionText(visit: { reaction?: string | null; reactions?: unknown }): string | null {
  const { reactions } = visit;
  const each =
    reactions && typeof reactions === 'object' && !Array.isArray(reactions)
      ? Object.entries(reactions as Record<string, string | null>).filter(([, reaction]) => reaction)
      : [];
  if (new Set(each.map(([, reaction]) => reaction)).size > 1)
    return each.map(([product, reaction]) => `${product}: ${reaction}`).join('؛ ');
  return visit.reaction || each[0]?.[1] || null;
}

let persianOrder: Intl.Collator | undefined;

/** For sorting names as a Persian reader expects them. */
export function comparePersian(a: string, b: string): number {
  persianOrder ??= new Intl.Collator('fa');
  return persianOrder.compare(a, b);
}

/** The day and time of a stamp; with `long`, the day as `jdate` writes it out. */
export const when = (stamp: string | null | undefined, long = false): string =>
  `${jdate(stamp, long)} ${hm(stamp)}`;
