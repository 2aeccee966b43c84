import { useToast } from '@/core/toast';
import { useUser } from '@/services/session';
import { BEING_SENT, drafts } from '@/visits/drafts';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

/** Goes on with another visit of this phone. One that has just been sent is no longer there. */
export function useOpenDraft({ openOther }: VisitFormHandle): (id: string) => void {
  const { id: user } = useUser();
  const toast = useToast();
  return (id) => {
    if (!openOther(id) && drafts.entry(user, id)?.state === 'sending') toast(BEING_SENT, 'amber');
  };
}
