import { useRecordsQueue } from '@/records/form/outbox';
import { isRecorded, useDrafts } from '@/visits/drafts';

/**
 * How much of the signed-in user's work the server doesn't have yet, refused entries included: the question at sign-out
 * tells. Each queue adds its own count here.
 */
export const useUnsent = (): number => useRecordsQueue().length + useDrafts().filter(isRecorded).length;
