import { fa, jdate, num } from '@/core/format';
import { type Defs, type FieldDef, isEmpty, listLabel } from '../definitions';

const listOf = (stored: unknown): unknown[] => (Array.isArray(stored) ? stored : [stored]);

/** A stored value as people read it; empty when there is none. */
export function valueText({ kind, list }: FieldDef, stored: unknown, defs: Defs | null | undefined): string {
  if (isEmpty(stored)) return '';
  const counted = (what: string) => `${fa(listOf(stored).length)} ${what}`;
  switch (kind) {
    case 'note':
      return '';
    case 'money':
      return typeof stored === 'number' ? `${num(stored / 10)} تومان` : '';
    case 'number':
      if (typeof stored !== 'number') return '';
      return Number.isInteger(stored) ? num(stored) : fa(stored);
    case 'date':
      return jdate(String(stored).slice(0, 10));
    case 'time':
      return fa(stored);
    case 'yes_no':
      return stored ? 'بله' : 'خیر';
    case 'choice':
    case 'choices':
      return listOf(stored)
        .map((key) => listLabel(defs, list, String(key)))
        .join('، ');
    case 'customer':
      return 'یک مشتری';
    case 'customers':
      return counted('مشتری');
    case 'photo':
      return counted('عکس');
    case 'file':
      return counted('فایل');
    case 'voice':
      return counted('پیام صوتی');
    default:
      return listOf(stored).join('، ');
  }
}
