import { fa } from '@/core/format';
import type { EventRecord } from './types';

/** " ساعت ۱۶:۰۰ تا ۱۸:۰۰", to stand behind a day. */
export const hoursText = ({ time, end_time }: Pick<EventRecord, 'time' | 'end_time'>): string =>
  time ? ` ساعت ${fa(time)}${end_time ? ` تا ${fa(end_time)}` : ''}` : '';
