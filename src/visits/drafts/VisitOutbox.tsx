import { useSender } from '@/core/outbox';
import { markStale } from '@/core/reads';
import { useToast } from '@/core/toast';
import { useUser } from '@/services/session';
import { VISIT_PATHS, type VisitReply } from '@/visits/sending';
import { notSent } from './notSent';
import type { DraftEntry } from './types';
import { useDrafts } from './useDrafts';
import { visitOutbox } from './visitOutbox';

/** Sends the visits that wait on this phone, also those that a manager recorded in rep mode. */
export function VisitOutbox() {
  const { id } = useUser();
  const toast = useToast();
  const isWaiting = useDrafts().some(({ state }) => state === 'queued');

  const told = {
    sent(_: DraftEntry, { message, review, duplicate }: VisitReply) {
      toast(`ویزیت در صف فرستاده شد: ${message}`, review || duplicate ? 'amber' : 'green');
      void markStale(VISIT_PATHS);
    },
    refused: (entry: DraftEntry, failure: unknown) => toast(notSent(entry, failure), 'red'),
  };
  useSender(visitOutbox, id, told, isWaiting);
  return null;
}
