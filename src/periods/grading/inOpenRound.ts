import { ApiError } from '@/core/client';
import { readNewest } from '@/core/reads';
import { gradingOf, itemsOf } from './picks';
import type { Save } from './useGradingWork';
import { type SentGradingAnswer, wholeGrading } from './wholeGrading';

/**
 * What goes out of a save that was meant for a round, where every grade goes along: the untouched ones as they are by now.
 * Once the round has ended, it is a request, and the manager is asked only about what differs.
 */
export async function inOpenRound(save: Save, show: string): Promise<Save> {
  if (save.round === null) return save;
  const read = async (list: string) =>
    wholeGrading(await readNewest<SentGradingAnswer>('/grading', { show: list }));
  const listed = await read(show);
  // whoever was graded in this round before stands among all doctors only
  const isListed = listed.rows.some(({ id }) => id === save.row.id);
  const now = isListed || show === 'all' ? listed : await read('all');
  const grading = gradingOf(now);
  const row = now.rows.find(({ id }) => id === save.row.id) ?? save.row;
  const { grades, kols } = save.taps;
  // what he has tapped goes as he saw it, also the KOL mark beside it
  const own = grading.perDoctor ? [] : save.items.filter(({ product }) => product in { ...grades, ...kols });
  const items = itemsOf(row, save.taps, grading).map(
    (item) => own.find(({ product }) => product === item.product) ?? item,
  );
  if (!items.length && !now.round)
    throw new ApiError(409, 'دوره گریدینگ بسته شده است و چیزی تغییر نکرده است که درخواست شود.');
  return { ...save, row, items, round: now.round?.id ?? null, perDoctor: grading.perDoctor };
}
