import { wholeKpi } from '@/day/targets';
import type { RepPageData } from './RepPageData';

/** The answer with its two records: without figures there are none to show, but the rep still stands. */
export const wholePage = (answer: RepPageData): RepPageData => ({
  ...answer,
  r: answer.r ?? { id: '', name: '', username: '', active: false },
  k: wholeKpi(answer.k ?? { visits: 0 }),
  overdue: answer.overdue ?? 0,
});
