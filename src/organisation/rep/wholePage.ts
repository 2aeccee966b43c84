import { rows, type Sent, withFigures } from '@/core/reads';
import { wholeKpi } from '@/day/targets';
import type { RepPageData } from './RepPageData';

export type SentRepPageData = Sent<RepPageData, 'r' | 'k' | 'overdue'>;

/** The answer with its two records: without figures there are none to show, but the rep still stands. */
export const wholePage = (answer: SentRepPageData): RepPageData => ({
  ...answer,
  r: answer.r ?? { id: '', name: '', username: '', active: false },
  k: wholeKpi(answer.k ?? { visits: 0 }),
  overdue: answer.overdue ?? 0,
  products: rows(answer.products).map((row) => withFigures(row, ['need', 'done'])),
  events: rows(answer.events).map((row) => withFigures(row, ['n', 'invited', 'came', 'stayed'])),
});
