import { jdate } from '@/core/format';
import type { RecordType } from '../definitions';
import type { RecordFormState } from './types';

const LONGEST_TEXT = 40;

/** What a record that waits on the phone is called. */
export function recordLabel(type: RecordType, { title, day, customer, raw }: RecordFormState): string {
  const text = typeof raw.text === 'string' ? raw.text.trim().slice(0, LONGEST_TEXT) : '';
  const about = type.class === 'request' ? [customer?.label, text] : [title.trim(), jdate(day)];
  return [type.name, ...about].filter(Boolean).join(' | ');
}
