import { useNavigation } from 'expo-router';
import { whileItLasts } from '@/core/client';
import { openPage } from '@/core/navigation';
import { markStale } from '@/core/reads';
import { useToast } from '@/core/toast';
import { useUser } from '@/services/session';
import { BEING_SENT, drafts, visitOutbox } from '@/visits/drafts';
import { VISIT_PATHS } from '@/visits/sending';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

const MAY_BE_STORED =
  'این ویزیت یک بار فرستاده شده و پاسخ سرور نرسیده است؛ پس از پاسخ سرور می‌توانید آن را اصلاح کنید.';

const LONGEST_MS = 20_000;

/** Goes on with another visit of this phone. Where the server may have it already, the server is asked first. */
export function useOpenDraft({ openOther }: VisitFormHandle): (id: string) => Promise<void> {
  const { id: user } = useUser();
  const toast = useToast();
  const navigation = useNavigation();
  return async (id) => {
    const entry = drafts.entry(user, id);
    if (entry?.state === 'sending') return toast(BEING_SENT, 'amber');
    if (entry?.asked) {
      const outcome = await whileItLasts(visitOutbox.sendNow(user, id, LONGEST_MS));
      if ('waits' in outcome && outcome.waits) return toast(MAY_BE_STORED, 'amber');
      const isHere = navigation.isFocused();
      if ('reply' in outcome) {
        toast(outcome.reply.message);
        void markStale(VISIT_PATHS);
        return isHere ? openPage(`/visit/${outcome.reply.id}`) : undefined;
      }
      // the rep has gone elsewhere meanwhile: it stays among those that wait
      if (!isHere) return;
    }
    openOther(id);
  };
}
