import { queuedRecords } from '@/records/form/outbox';
import { drafts, isRecorded } from '@/visits/drafts';

/**
 * How much of an account's work the server doesn't have yet, refused entries included: the question at sign-out tells.
 * Each queue adds its own count here, once it was read from the phone: until then "none" isn't known.
 */
export async function countUnsent(user: string): Promise<number> {
  const [records] = await Promise.all([queuedRecords(user), drafts.ready(user)]);
  return records.length + drafts.entries(user).filter(isRecorded).length;
}
