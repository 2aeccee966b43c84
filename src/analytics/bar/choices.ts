import { addDays, jdate } from '@/core/format';
import type { BiMeta, BiParams, FilterKey } from '../context';

const PERIOD_ORDER = ['quarter', 'plan', 'month', 'last', '30', 'year', 'custom'];

const place = (key: string) => (PERIOD_ORDER.includes(key) ? PERIOD_ORDER.indexOf(key) : PERIOD_ORDER.length);

/** In the order of the menu; what it doesn't know comes last. */
export const periodKeys = ({ periods }: Pick<BiMeta, 'periods'>): string[] =>
  Object.keys(periods).sort((one, two) => place(one) - place(two));

/** The days of a range that the user has chosen. */
export const customLabel = ({ period, from, to }: BiParams): string | undefined =>
  period === 'custom' && from && to ? `${jdate(from)} تا ${jdate(to)}` : undefined;

type Reps = BiMeta['filters']['reps'];

/** Those of the chosen line and province. */
export const repsInReach = (reps: Reps, { line, province }: BiParams): Reps =>
  reps.filter((rep) => (!line || rep.line === line) && (!province || rep.province === province));

/** What choosing a filter writes: a rep whom the new line or province lacks goes with it. */
export function chosen(
  key: FilterKey,
  value: string | undefined,
  p: BiParams,
  reps: Reps,
): Partial<Record<FilterKey, string | undefined>> {
  const rep = (key === 'line' || key === 'province') && reps.find(({ id }) => String(id) === p.rep);
  const isLeft = rep && repsInReach([rep], { ...p, [key]: value }).length === 0;
  return { [key]: value, ...(isLeft && { rep: undefined }) };
}

const LONGEST = 1098;

interface Range {
  from: string;
  to: string;
  /** Why it can't be taken. */
  problem?: string;
}

/** Two days, whichever was typed first; none while one is missing. */
export function rangeOf(one: string, two: string, today: string): Range | undefined {
  if (!one || !two) return undefined;
  const [from, to] = one <= two ? [one, two] : [two, one];
  if (from > today)
    return { from, to, problem: 'این بازه هنوز نیامده است؛ شروع بازه باید امروز یا پیش از آن باشد.' };
  if (to > addDays(from, LONGEST)) return { from, to, problem: 'بازه دلخواه حداکثر سه سال است.' };
  return { from, to };
}
