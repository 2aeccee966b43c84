import { path } from '@/core/client';
import { fa } from '@/core/format';
import { errorText } from '@/core/status';
import type { Offer } from '@/review/AnalysisOffer';
import { type AnalysisPicks, pickBody } from '../picks';
import { wholeOffer } from '../wholeOffer';

/** What a rep has changed on one card. */
export interface ChangedPicks {
  /** The visit's id. */
  vid: number;
  offer: Offer;
  picks: AnalysisPicks;
}

type Post = (path: string, body: unknown) => Promise<{ message?: string | null }>;

/**
 * Confirms the changed cards one by one, then all the others as they were offered: the server knows nothing of changes.
 * So the first failure ends it, or a card would be recorded without them. What was confirmed leaves `changed`, and so does
 * what was decided elsewhere: only `ready` cards wait. `areSeen` comes just before all the others: they are whatever is
 * ready by then. Gives the words for the user; a failure has them too.
 */
export async function confirmAll(
  changed: Map<string, ChangedPicks>,
  ready: ReadonlySet<string>,
  post: Post,
  areSeen: () => Promise<boolean>,
): Promise<string> {
  let confirmed = 0;
  const gone = [...changed.keys()].filter((card) => !ready.has(card));
  for (const card of gone) changed.delete(card);
  const told = (end: string | null | undefined) =>
    [
      gone.length > 0 &&
        `تحلیل ${fa(gone.length)} ویزیت در این میان جای دیگری بررسی شده بود؛ تغییر‌های شما در آن ثبت نشد.`,
      confirmed > 0 && `تحلیل ${fa(confirmed)} ویزیت با تغییر‌های شما تأیید و ثبت شد.`,
      end,
    ]
      .filter(Boolean)
      .join(' ');
  try {
    for (const [card, { vid, offer, picks }] of [...changed]) {
      await post(path('visits', vid, 'analysis', 'confirm'), pickBody(wholeOffer(offer), picks));
      changed.delete(card);
      confirmed += 1;
    }
    if (!(await areSeen())) return told('');
    return told((await post('/rep/analyses/confirm-all', {})).message);
  } catch (error) {
    throw new Error(told(errorText(error)));
  }
}
