import { en, isoDay, isoToDate, localStamp } from '@/core/format';
import type { VisitArrival, VisitFormState } from './types';

const MINUTE_MS = 60_000;

/** How long after the end of a visit, in minutes, presence can still be marked. */
export const ARRIVAL_SLACK_MIN = 30;

/** A whole number that was typed, in whatever digits. */
export function typedNumber(text: string, otherwise: number): number {
  const number = Number.parseInt(en(text), 10);
  return Number.isNaN(number) ? otherwise : number;
}

const DURATION = 15;

export const minutesOf = ({ duration }: Pick<VisitFormState, 'duration'>) => typedNumber(duration, DURATION);

/** "HH:MM" */
export const nowHm = (at: Date | number = Date.now()) => localStamp(at).slice(11);

export type Timed = Pick<VisitFormState, 'checkinNow' | 'day' | 'time' | 'duration' | 'offline'>;

/** "YYYY-MM-DDTHH:MM" of the check-in; null when the visit ends now, or the typed time is none. */
export function checkinIso({ checkinNow, day, time }: Timed): string | null {
  if (checkinNow) return null;
  const [, hour, minute] = /^(\d{1,2}):(\d{1,2})$/.exec(en(time).trim()) ?? [];
  if (!hour || !minute || Number(hour) > 23 || Number(minute) > 59) return null;
  return `${day}T${hour.padStart(2, '0')}:${minute.padStart(2, '0')}`;
}

/** The day on which the visit was recorded: today, unless it waited on the phone. */
export const recordingDay = ({ offline }: Timed, now = Date.now()): string =>
  offline?.recordedAt.slice(0, 10) ?? isoDay(now);

export const visitDay = (s: Timed, now = Date.now()): string => (s.checkinNow ? recordingDay(s, now) : s.day);

/** When a visit that ends at `end` began: on the same day. */
export function visitStart(s: Timed, end: Date | number = Date.now()): Date {
  const midnight = isoToDate(isoDay(end));
  return new Date(Math.max(midnight.getTime(), new Date(end).getTime() - minutesOf(s) * MINUTE_MS));
}

/** The check-in is now, or not longer ago than these minutes. */
export function isLive(s: Timed, minutes: number, now = Date.now()): boolean {
  const checkin = checkinIso(s);
  return !checkin || now - isoToDate(checkin).getTime() <= minutes * MINUTE_MS;
}

/** A visit in person that is recorded on a later day. */
export const lateDay = (s: Timed & Pick<VisitFormState, 'vtype'>): boolean =>
  s.vtype === 'in_person' && visitDay(s) < recordingDay(s);

/** When the rep must have been there, in ms; none for a visit that ends now. */
export function arrivalWindow(s: Timed): { from: number; to: number } | null {
  const checkin = checkinIso(s);
  if (!checkin) return null;
  const start = isoToDate(checkin).getTime();
  return {
    from: start - ARRIVAL_SLACK_MIN * MINUTE_MS,
    to: start + (minutesOf(s) + ARRIVAL_SLACK_MIN) * MINUTE_MS,
  };
}

/** The rep's arrival, when it is this customer's, of the visit's day and about its time. */
export function arrivalFor(
  s: Timed & Pick<VisitFormState, 'arrival' | 'customer' | 'vtype'>,
): VisitArrival | null {
  const { arrival, customer, vtype } = s;
  if (!arrival || arrival.customer !== customer?.id || vtype !== 'in_person') return null;
  if (arrival.at.slice(0, 10) !== visitDay(s)) return null;
  const window = arrivalWindow(s);
  const at = isoToDate(arrival.at).getTime();
  return !window || (window.from <= at && at <= window.to) ? arrival : null;
}
