import { path } from '@/core/client';
import { fa } from '@/core/format';
import { errorText } from '@/core/status';
import type { PickBody } from '@/review/AnalysisOffer';

/** What a rep has changed on one card. */
export interface ChangedPicks {
  /** The visit's id. */
  vid: number;
  body: PickBody;
}

type Post = (path: string, body: unknown) => Promise<{ message?: string | null }>;

/**
 * Confirms the changed cards one by one, then all the others as they were offered: the server knows nothing of changes.
 * So the first failure ends it, or a card would be recorded without them. What was confirmed leaves `changed`.
 * `areSeen` comes just before all the others: they are whatever is ready by then.
 * Gives the words for the user; a failure has them too.
 */
export async function confirmAll(
  changed: Map<string, ChangedPicks>,
  post: Post,
  areSeen: () => Promise<boolean>,
): Promise<string> {
  let confirmed = 0;
  const told = (end: string | null | undefined) =>
    [confirmed > 0 && `تحلیل ${fa(confirmed)} ویزیت با تغییر‌های شما تأیید و ثبت شد.`, end]
      .filter(Boolean)
      .join(' ');
  try {
    for (const [card, { vid, body }] of [...changed]) {
      await post(path('visits', vid, 'analysis', 'confirm'), body);
      changed.delete(card);
      confirmed += 1;
    }
    if (!(await areSeen())) return told('');
    return told((await post('/rep/analyses/confirm-all', {})).message);
  } catch (error) {
    throw new Error(told(errorText(error)));
  }
}
