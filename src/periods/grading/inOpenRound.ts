import { ApiError } from '@/core/client';
import { readNewest } from '@/core/reads';
import { gradingOf, itemsOf } from './picks';
import type { Save } from './useGradingWork';
import { type SentGradingAnswer, wholeGrading } from './wholeGrading';

/**
 * What goes out of a save that was meant for a round. Once that has ended, it is a request, and the manager is asked only
 * about what differs.
 */
export async function inOpenRound(save: Save, show: string): Promise<Save> {
  if (save.round === null) return save;
  const now = wholeGrading(await readNewest<SentGradingAnswer>('/grading', { show }));
  if (now.round) return save;
  const grading = gradingOf(now);
  const row = now.rows.find(({ id }) => id === save.row.id) ?? save.row;
  const items = itemsOf(row, save.taps, grading);
  if (!items.length)
    throw new ApiError(409, 'دوره گریدینگ بسته شده است و چیزی تغییر نکرده است که درخواست شود.');
  return { ...save, row, items, round: null, perDoctor: grading.perDoctor };
}
