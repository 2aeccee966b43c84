import { useNavigation } from 'expo-router';
import { whileItLasts } from '@/core/client';
import { openPage } from '@/core/navigation';
import { markStale } from '@/core/reads';
import { useToast } from '@/core/toast';
import { useUser } from '@/services/session';
import { BEING_SENT, drafts, notSent, visitOutbox } from '@/visits/drafts';
import { VISIT_PATHS } from '@/visits/sending';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

const MAY_BE_STORED =
  'این ویزیت یک بار فرستاده شده و پاسخ سرور نرسیده است؛ پس از پاسخ سرور می‌توانید آن را اصلاح کنید.';

const LONGEST_MS = 20_000;

/**
 * Goes on with another visit of this phone. Where the server may have it already, or is just being given it, its answer
 * comes first; who has gone on with something else meanwhile is told, and isn't taken away from it.
 */
export function useOpenDraft({
  latest,
  openOther,
  isStill,
}: Pick<VisitFormHandle, 'latest' | 'openOther' | 'isStill'>): (id: string) => Promise<void> {
  const { id: user } = useUser();
  const toast = useToast();
  const navigation = useNavigation();
  return async (id) => {
    const entry = drafts.entry(user, id);
    if (!entry?.asked && entry?.state !== 'sending') return void openOther(id);

    const s = latest();
    const outcome = await whileItLasts(visitOutbox.sendNow(user, id, LONGEST_MS));
    const isWaiting = navigation.isFocused() && isStill(s);
    if ('reply' in outcome) {
      const { id: visit, message, review, duplicate } = outcome.reply;
      toast(message, review || duplicate ? 'amber' : 'green');
      void markStale(VISIT_PATHS);
      if (isWaiting) openPage(`/visit/${visit}`);
    } else if (outcome.waits) {
      // it may have come back without having gone out
      const now = drafts.entry(user, id);
      if (now?.asked) toast(MAY_BE_STORED, 'amber');
      else if (now?.state === 'sending') toast(BEING_SENT, 'amber');
      else if (isWaiting) openOther(id);
    } else if (!isWaiting || !openOther(id)) toast(notSent(entry, outcome.failure), 'red');
  };
}
