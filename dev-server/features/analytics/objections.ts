import { objectionCategories } from '../../company/customers/messages';
import type { Visit } from '../../company/visits/visits';

export interface Objection {
  text: string;
  /** A key of `objectionCategories`; none for what nobody has sorted. */
  category: string | null;
}

/** What older reports say about objections that nobody marked. */
const SAID: [words: string, category: string | null, text: string][] = [
  ['درباره قیمت می‌پرسند', 'price', 'قیمت برای بیماران زیاد است'],
  ['مقایسه با رقیب', 'rival', 'برتری بر رقیب روشن نیست'],
  ['پیدا نمی‌شود', 'supply', 'در داروخانه‌ها پیدا نمی‌شود'],
  ['بیمه تکمیلی', null, 'بیمه نسخه را برمی‌گرداند'],
];

export function objectionsOf({ objections, objection_cats, summary, mi }: Visit): Objection[] {
  if (objections.length > 0)
    return objections.map((text, at) => ({ text, category: objection_cats[at] ?? null }));
  const report = [summary, ...mi.map(({ detail }) => detail)].join(' ');
  return SAID.filter(([words]) => report.includes(words)).map(([, category, text]) => ({ text, category }));
}

export const categoryLabel = (category: string | null): string =>
  (category && objectionCategories[category]) || 'بدون دسته';

/** How often each category came up, the most frequent first. */
export function byCategory(visits: Visit[]): [category: string, count: number][] {
  const counts = new Map<string, number>();
  for (const { category } of visits.flatMap(objectionsOf))
    if (category) counts.set(category, (counts.get(category) ?? 0) + 1);
  return [...counts].sort(([, one], [, two]) => two - one);
}
