import { fa, jdate, num } from '@/core/format';
import type { WaitingPlace } from '../ApprovalsQueue';
import { bars } from './texts';

const joined = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join('، ');

/** Further from the city's middle than this, a place may belong to another city. */
const FAR_M = 30_000;

/** What goes with a work place that is to be removed. */
export function removalText({
  visits,
  last_visit,
  others,
}: NonNullable<WaitingPlace['remove_info']>): string {
  return bars(
    visits
      ? joined(`${num(visits)} ویزیت در این محل`, last_visit && `آخرین ${jdate(last_visit)}`)
      : 'بدون ویزیت در این محل',
    !!others?.length && `محل‌های کار باقی‌مانده: ${others.join('، ')}`,
  );
}

/** Where a new position came from, and how far it is from the old one; nothing without a position. */
export function positionText(place: WaitingPlace): string {
  const { lat, lng, picked, accuracy, new_kind, current, moved_m } = place;
  if (lat == null || lng == null) return '';
  const source = picked
    ? ' (مدرپ روی نقشه انتخاب کرده، نه موقعیت گوشی در محل)'
    : accuracy == null
      ? ''
      : ` (موقعیت گوشی، دقت ${num(accuracy)} متر)`;
  const isKnown = current?.lat != null;
  const compared = () => {
    if (new_kind) return ': برای محل کار تازه';
    if (isKnown && current.geo && current.geo !== 'exact')
      return '؛ مکان فعلی فقط حدس شهر بود، پس فاصله با آن چیزی نمی‌گوید';
    if (moved_m != null) return `: ${num(moved_m)} متر از مکان فعلی`;
    return isKnown ? '' : '؛ مکانی برای مشتری ثبت نشده بود';
  };
  return `موقعیت تازه${source}${compared()}`;
}

/** How far out of town a position is. */
export function cityText({ lat, from_centre_m }: WaitingPlace): { text: string; isFar: boolean } | undefined {
  if (lat == null || from_centre_m == null) return undefined;
  const isFar = from_centre_m > FAR_M;
  const km = fa(Math.round(from_centre_m / 1000));
  return { text: `${km} کیلومتر از مرکز شهر${isFar ? '؛ دور از شهر مشتری است' : ''}`, isFar };
}

/** The proposed address, and the one that it replaces; a new work place replaces none. */
export function addressTexts({ address, city, new_kind, current }: WaitingPlace) {
  const proposed = fa(joined(address, city));
  return {
    proposed,
    present: proposed && !new_kind ? fa(joined(current?.address, current?.city)) || '—' : '',
  };
}
