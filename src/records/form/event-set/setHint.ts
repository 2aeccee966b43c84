import { normHM } from './clock';
import type { SetInput } from './SetInput';

/**
 * What a set is for: an event without a place that is planned or reported; one with a place that is over or still
 * to come.
 */
export type SetUse = 'plan' | 'report' | 'after' | 'ahead';

const AFTER = 'زمان این فعالیت گذشته است: پس از تأیید مدیر، «برگزار شد» بدون سنجش ثبت می‌شود.';
const PLAN_TIMED =
  '«برگزار شد» از ۳۰ دقیقه پیش از شروع تا پایان (بی ساعت پایان، تا یک ساعت پس از شروع) پذیرفته است؛ بیرون از آن علت را می‌پرسیم. موقعیت گرفته نمی‌شود.';
const PLAN_UNTIMED =
  'بدون ساعت، «برگزار شد» در همان روز پذیرفته است؛ روز دیگر علت را می‌پرسیم. موقعیت گرفته نمی‌شود.';
const AHEAD_SET =
  '«برگزار شد» با آنچه تعیین شده سنجیده می‌شود: زمان از ۳۰ دقیقه پیش از شروع تا پایان، و مکان در شعاع موقعیت دقیق مشتری (اگر ثبت شده باشد). بیرون از آنها علت را می‌پرسیم.';
const AHEAD_OPEN = 'بدون ساعت و مشتری، «برگزار شد» بدون سنجش ثبت می‌شود.';

/** How the held check-in will be judged. */
export function setHint(use: SetUse, { time, where }: Pick<SetInput, 'time' | 'where'>): string | undefined {
  const timed = !!normHM(time);
  switch (use) {
    case 'report':
      return undefined;
    case 'after':
      return AFTER;
    case 'plan':
      return timed ? PLAN_TIMED : PLAN_UNTIMED;
    case 'ahead':
      return timed || where !== 'none' ? AHEAD_SET : AHEAD_OPEN;
  }
}
