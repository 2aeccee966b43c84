import { fa } from '@/core/format';
import { figure } from '@/core/reads';
import { type GradeMap, gradeInText } from '@/periods/model';
import { readRate } from '@/periods/rules';
import { readWhole } from '../readWhole';
import type { LineData, LineSettings, LineVisits } from './LineData';

const MOST_VISITS = 1000;
const MOST_A_MONTH = 8;

/** A typed capacity: null returns to the company's; undefined is none. */
export function readCapacity(text: string): number | null | undefined {
  if (text.trim() === '') return null;
  const value = readWhole(text);
  return value === null || value > MOST_VISITS ? undefined : value;
}

export type Texts = Readonly<Record<string, string>>;

export const capacityText = ({ line }: LineData) => ({ t_visits: fa(line.t_visits) });

/** Typed numbers are the same when they mean the same, in whatever digits. */
export const isSameNumber = (one: unknown, two: unknown): boolean => plain(one) === plain(two);

const plain = (typed: unknown): string => {
  const text = String(typed ?? '').trim();
  return fa(readRate(text) ?? text);
};

/** As stored numbers are written. */
export const plainTexts = <Some extends Partial<Texts>>(typed: Some): Some =>
  Object.fromEntries(Object.entries(typed).map(([key, text]) => [key, plain(text)])) as Some;

export const visitTexts = ({ grades, own }: LineVisits): Texts =>
  Object.fromEntries(grades.map((grade) => [grade, fa(own?.[grade])]));

const isEmpty = (text: string | undefined) => !text?.trim();

/** The first number that can't be saved, in words. */
export function visitsError({ grades }: LineVisits, texts: Texts): string | null {
  const wrong = grades.find((grade) => {
    if (isEmpty(texts[grade])) return false;
    const value = readRate(texts[grade]);
    return value === null || value < 0 || value > MOST_A_MONTH;
  });
  return wrong === undefined ? null : `ویزیت در ماه ${gradeInText(wrong)} باید عددی بین ۰ تا ۸ باشد.`;
}

/** The grades that have a number of the line's own; null when none has. */
export function visitsBody({ grades }: LineVisits, texts: Texts): GradeMap | null {
  const own = grades.flatMap((grade) => {
    const value = isEmpty(texts[grade]) ? null : readRate(texts[grade]);
    return value === null ? [] : [[grade, value] as const];
  });
  return own.length > 0 ? Object.fromEntries(own) : null;
}

/** The line has these settings. */
export function isStored({ line, visits }: LineData, body: LineSettings): boolean {
  if ('t_visits' in body) return (figure(line.t_visits) ?? null) === body.t_visits;
  if (!visits) return false;
  if ('visits_lock' in body) return !!visits.locked === body.visits_lock;
  const own = visitsBody(visits, visitTexts(visits));
  return JSON.stringify(own) === JSON.stringify(body.visits);
}
