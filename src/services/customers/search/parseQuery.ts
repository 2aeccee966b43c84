import type { CustomerType } from '@/services/customers/reference';
import { fold } from './folding';

/** Titles: some write them before a name, others don't. */
const TITLES = new Set(['دکتر', 'خانم', 'آقای', 'پزشک']);

const KINDS = new Map<string, CustomerType>([
  ['بیمارستان', 'center'],
  ['درمانگاه', 'center'],
  ['کلینیک', 'center'],
  ['مرکز', 'center'],
  ['داروخانه', 'pharmacy'],
  ['آزمایشگاه', 'pharmacy'],
  ['پخش', 'pharmacy'],
  ['دکتر', 'doctor'],
  ['پزشک', 'doctor'],
]);

/** What a typed text asks for. */
export interface ParsedQuery {
  /** Its words without titles. */
  text: string;
  /** The words that a customer must match, each of two letters or more. */
  bare: readonly string[];
  /** The kinds of customers that it names: those come first. */
  said: ReadonlySet<string>;
  /** A text of digits may be a customer's number. */
  code: number | undefined;
}

export const withoutTitles = (words: readonly string[]) => words.filter((word) => !TITLES.has(word));

export function parseQuery(typed: string): ParsedQuery {
  const all = fold(typed).split(' ');
  const words = withoutTitles(all);
  const long = words.filter((word) => word.length > 1);
  const names = long.filter((word) => !KINDS.has(word));
  const digits = all.join('');
  return {
    text: words.join(' '),
    // "pharmacy" alone looks for that word; with the first letter of a name after it, still
    bare: names.length > 0 ? names : long,
    said: new Set(all.flatMap((word) => KINDS.get(word) ?? [])),
    code: /^\d+$/.test(digits) ? Number(digits) : undefined,
  };
}
