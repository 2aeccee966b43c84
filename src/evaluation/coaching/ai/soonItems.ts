import { rows } from '@/core/reads';
import type { CoachingAnalysis } from '../types';

/** Who needs a double visit soon: in the server's own words, or put together from its reasons. */
export function soonItems({ double_soon, due, due_more }: CoachingAnalysis): string[] {
  const items = double_soon?.length
    ? double_soon
    : rows(due).map(({ name, why }) => [name, rows(why).join('؛ ')].filter(Boolean).join(': '));
  return items.length > 0 && due_more ? [...items, `و ${due_more} مدرپ دیگر`] : [...items];
}
