import { isPlaced } from '../isPlaced';
import type { EventRecord } from '../types';

const AFTER = 'این رویداد پس از زمان آن درخواست شده است؛ «برگزار شد» بدون سنجش ثبت می‌شود.';
const OPEN = 'پس از برگزاری بزنید؛ زمان و مکانی برای آن تعیین نشده است و سنجیده نمی‌شود.';
const NO_POSITION = 'موقعیت گرفته نمی‌شود.';

type Event = Pick<EventRecord, 'kind' | 'placed' | 'after' | 'takes_location' | 'date' | 'set'>;

/** When and where «برگزار شد» is to be pressed, and what it will be measured by. */
export function holdHint(event: Event): string {
  const { kind, after, takes_location, date, set } = event;
  if (kind === 'nf' && !isPlaced(event)) {
    const otherwise = set?.whole_day
      ? 'پس از برگزاری، در همان روز بزنید و گزارش آن را بنویسید؛ روز دیگر علت را می‌پرسیم.'
      : 'پس از برگزاری بزنید و گزارش آن را بنویسید؛ بیرون از ساعت تعیین‌شده علت را می‌پرسیم.';
    return `${otherwise} ${NO_POSITION}`;
  }
  if (after) return AFTER;
  if (!set) return OPEN;

  const unit = set.whole_day ? date && 'روز' : 'زمان';
  if (takes_location === false) {
    const unmeasured = set.place ? 'برای مکان آن موقعیت دقیقی ثبت نشده است و ' : '';
    const when = unit
      ? `در ${unit} تعیین‌شده بزنید؛ با ${unit} تعیین‌شده سنجیده می‌شود. `
      : 'پس از برگزاری بزنید؛ ';
    return when + unmeasured + NO_POSITION;
  }
  const where = unit ? `در محل و در ${unit} تعیین‌شده` : 'در محل';
  const by = unit ? `${unit} و مکان` : 'مکان';
  return `${where} بزنید؛ موقعیت گوشی همان لحظه گرفته و با ${by} تعیین‌شده سنجیده می‌شود.`;
}
