import { hm, num } from '@/core/format';
import type { LocationProblem } from '@/core/location';
import type { ToneName } from '@/core/theme';
import { lateDay } from '@/visits/state';
import type { CheckinPart } from './checkinPart';
import { geoFacts } from './geoFacts';

export const LOCATING = '📍 در حال دریافت موقعیت…';
export const SLOW =
  '📍 در حال تلاش برای یافتن موقعیت… در فضای باز یا کنار پنجره زودتر پیدا می‌شود؛ اگر پیدا نشود، هنگام ثبت علت را می‌پرسیم.';

interface Line {
  text?: string;
  tone?: ToneName;
  /** Stands in the text's place, with its button. */
  problem?: LocationProblem;
}

/** What is known of the rep's presence, in one line. */
export function geoLine(f: CheckinPart): Line | null {
  const { s, data, checkin, arrival, live } = f;
  if (!data || s.vtype !== 'in_person' || s.offline) return null;
  if (lateDay(s))
    return { text: '⚠️ ثبت با تأخیر (روزی پیش از امروز)؛ هنگام ثبت علت را می‌پرسیم.', tone: 'amber' };
  if (arrival) return { text: `📍 حضور شما ساعت ${hm(arrival.at)} ثبت شد و با ویزیت فرستاده می‌شود.` };
  if (!live)
    return { text: '⚠️ موقعیتی از حضور در محل ثبت نشده است؛ هنگام ثبت علت را می‌پرسیم.', tone: 'amber' };
  const facts = geoFacts(f);
  if (!facts) {
    if (checkin.problem) return { problem: checkin.problem };
    if (checkin.slow) return { text: SLOW, tone: 'amber' };
    return checkin.busy ? { text: LOCATING } : null;
  }
  const { distance, isFar, coarse, isMocked } = facts;
  if (isMocked) return { text: '⚠️ موقعیت از یک برنامه تغییر GPS می‌آید.', tone: 'red' };
  if (isFar)
    return { text: `⚠️ فاصله تا محل ${num(distance)} متر؛ بیش از ${num(data.max_m)} متر`, tone: 'amber' };
  if (distance !== null) return { text: `📍 فاصله تا محل: ${num(distance)} متر ✓` };
  const rough = coarse === null ? '' : ` (تقریبی، دقت ±${num(coarse)} متر)`;
  return { text: `📍 موقعیت شما با ویزیت ثبت می‌شود${rough}.` };
}
