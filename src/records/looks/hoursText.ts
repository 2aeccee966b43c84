import { fa } from '@/core/format';

/** " ساعت ۱۶:۰۰ تا ۱۸:۰۰", to stand behind a day. */
export const hoursText = ({ time, end_time }: { time?: string | null; end_time?: string | null }): string =>
  time ? ` ساعت ${fa(time)}${end_time ? ` تا ${fa(end_time)}` : ''}` : '';
