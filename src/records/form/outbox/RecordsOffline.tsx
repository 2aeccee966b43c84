import { useEffect } from 'react';
import { useSender } from '@/core/outbox';
import { markStale } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { readLeftWork } from '@/services/away';
import { RECORD_PATHS } from '@/services/refreshes';
import { useUser } from '@/services/session';
import type { RecordsOutboxEntry } from './book';
import { dropLostFormFiles, recordsOutbox, useRecordsQueue } from './queue';
import type { RecordReply } from './types';

/** Sends the records that wait on this phone. */
export function RecordsOffline() {
  const { id } = useUser();
  const toast = useToast();
  const isWaiting = useRecordsQueue().some(({ state }) => state === 'queued');

  const told = {
    sent({ label }: RecordsOutboxEntry, { message, duplicate }: RecordReply) {
      toast(`${label} از صف فرستاده شد: ${message}`.trim(), duplicate ? 'amber' : 'green');
      void markStale(RECORD_PATHS);
    },
    refused({ label }: RecordsOutboxEntry, failure: unknown) {
      toast(`${label} فرستاده نشد: ${errorText(failure)}`.trim(), 'red');
    },
  };
  useSender(recordsOutbox, id, told, isWaiting);
  useEffect(() => {
    void dropLostFormFiles();
    void readLeftWork();
  }, []);
  return null;
}
