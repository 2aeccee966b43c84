import { localStampSeconds } from '@/core/format';
import type { Company, Notification } from '../company';

/** Tells somebody something: newest first, as the app lists them. */
export function notify(
  { notifications }: Company,
  personId: string,
  text: Pick<Notification, 'title' | 'body' | 'link'>,
): void {
  const id = Math.max(0, ...notifications.map((one) => one.id)) + 1;
  notifications.unshift({ ...text, id, personId, read_at: null, created_at: localStampSeconds(Date.now()) });
}
