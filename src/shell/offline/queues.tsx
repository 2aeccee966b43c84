import type { ReactNode } from 'react';
import type { Account } from '@/core/client';
import { queuedRecords, RecordsOffline, readRecords } from '@/records/form/outbox';
import type { SessionState } from '@/services/session';
import { drafts, isRecorded, readVisits, VisitOutbox } from '@/visits/drafts';

/** Changes of one kind that wait on the phone until they can be sent. */
interface Queue {
  /** Reads them, before the first screen of an account is drawn. */
  read(account: Account): Promise<unknown>;
  /** How many the server doesn't have yet, refused ones included, once they were read: until then "none" isn't known. */
  count(user: string): Promise<number>;
  /** What sends them. Draws nothing. */
  worker(session: SessionState): ReactNode;
}

/** Every queue of the app. The workers stand in functions, so that no start loads them before its first screen. */
export const queues: readonly Queue[] = [
  {
    read: readRecords,
    count: async (user) => (await queuedRecords(user)).length,
    worker: () => <RecordsOffline key="records" />,
  },
  {
    read: readVisits,
    async count(user) {
      await drafts.ready(user);
      return drafts.entries(user).filter(isRecorded).length;
    },
    // what a manager recorded in rep mode goes out in the other one too
    worker: ({ user, canSwitch }) => (user?.role === 'rep' || canSwitch) && <VisitOutbox key="visits" />,
  },
];
