import { eventHow, stepSettings } from '@/records/definitions';
import { isAfter } from '../event-set';
import type { RecordFormHandle } from '../types';

/** Whether the form asks where the event is held. Of one that is over only what has to be known. */
export function placeShown({
  type,
  form,
  today,
  now,
}: Pick<RecordFormHandle, 'type' | 'form' | 'today' | 'now'>): boolean {
  const step = type && stepSettings(type.spec, 'place');
  if (!type || !form || !step || eventHow(type.spec) !== 'place') return false;
  return step.required || !!form.place || !isAfter(form.day, form, today, now);
}
