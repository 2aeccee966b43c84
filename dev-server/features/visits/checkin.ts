import { addDays, isoDay, localStamp, num } from '@/core/format';
import { distanceM } from '@/core/location/proof';
import type { VisitPayload } from '@/visits/sending';
import type { Customer } from '../../company/customers/customers';
import { Refusal } from '../../ground/calls';

/** How far from the place, in metres, a phone still counts as there. */
export const MAX_M = 300;
/** How far a position may be that stands for a whole part of the town. */
export const APPROX_MAX_M = 5000;
/** How many days later a visit can still be recorded. */
export const MAX_LATE_DAYS = 3;

const MINUTE = 60_000;

export interface Checkin {
  checkin: string;
  /** Recorded for an earlier day. */
  late: boolean;
  /** Metres from the place; null when there is nothing to measure from. */
  distance: number | null;
  far: boolean;
}

/** When and where a visit began. Refuses a time that can't be. */
export function checkinOf(body: VisitPayload, customer: Customer): Checkin {
  const end = body.recorded_at ? new Date(body.recorded_at) : new Date();
  const midnight = new Date(end).setHours(0, 0, 0, 0);
  const begun = Math.max(end.getTime() - body.duration * MINUTE, midnight);
  // a visit that ends now began when the rep arrived, where the phone knows that
  const checkin = body.checkin ?? body.fix_at?.slice(0, 16) ?? localStamp(begun);
  const recorded = isoDay(end);
  if (new Date(checkin).getTime() > Date.now() + 5 * MINUTE)
    throw new Refusal(422, 'زمان ورود نمی‌تواند در آینده باشد.');
  if (checkin < addDays(recorded, -MAX_LATE_DAYS))
    throw new Refusal(422, 'زمان ورود خارج از بازه مجاز ثبت است.');
  const distance = distanceOf(body, customer);
  return {
    checkin,
    late: checkin.slice(0, 10) < recorded,
    distance,
    far: distance !== null && distance > MAX_M,
  };
}

function distanceOf({ lat, lng, place_id }: VisitPayload, customer: Customer): number | null {
  if (lat === null || lng === null) return null;
  const place = customer.places.find(({ id }) => id === place_id) ?? customer.places[0];
  const at = place ? (place.located ? place : null) : customer;
  if (!at?.lat || !at.lng) return null;
  const distance = Math.round(distanceM(lat, lng, at.lat, at.lng));
  return !place && customer.geo === 'city' && distance > APPROX_MAX_M ? null : distance;
}

/** A visit in person that was recorded late, far away or without a position needs a reason. */
export function askReason(body: VisitPayload, { late, far, distance }: Checkin): void {
  if (body.vtype !== 'in_person' || body.reason.trim()) return;
  if (late)
    throw new Refusal(422, 'این ویزیت برای روز گذشته است؛ علت ثبت با تأخیر را بنویسید.', {
      code: 'reason_late',
      title: 'علت ثبت با تأخیر',
    });
  if (body.lat === null)
    throw new Refusal(422, 'موقعیت گوشی در این ویزیت ثبت نشده است؛ علت را بنویسید.', {
      code: 'reason_far',
      title: 'علت نبود موقعیت',
    });
  if (far)
    throw new Refusal(422, `فاصله گوشی تا محل کار ${num(distance)} متر است؛ علت را بنویسید.`, {
      code: 'reason_far',
      title: 'علت فاصله',
    });
}
