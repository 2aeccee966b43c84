import { addDays, fa, isoDay, num } from '@/core/format';
import { distanceM } from '@/core/location/proof';
import { isAfter } from '@/records/form/event-set/clock';
import type { HoldBody } from '@/records/RecordDetail';
import type { Company } from '../../company/company';
import { titleOf } from '../../company/customers/customers';
import { customerBy, type StoredRecord } from '../../company/records/records';
import { MAX_M } from '../visits/checkin';

/** How long before its start an event can be held, and how long it takes when it says no end. */
const EARLY = 30;
const USUAL = 60;

const minuteOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));

const clock = (minute: number) =>
  [Math.floor(minute / 60), minute % 60].map((part) => String(part).padStart(2, '0')).join(':');

export const acceptedFrom = (time: string) => clock(Math.max(0, minuteOf(time) - EARLY));

/** Where an event is to be held; `at` is its exact position, when there is one. */
export function placeOf(company: Company, { body, point }: StoredRecord) {
  if (point) return { title: 'نقطه تعیین‌شده', at: point };
  const customer = customerBy(company, body.place?.customer);
  if (!customer) return null;
  const place = customer.places.find(({ id }) => id === body.place?.place_id) ?? customer.places[0];
  const { lat, lng } = place ?? customer;
  const isExact = place ? place.located : customer.geo === 'exact';
  return { title: titleOf(customer), at: isExact && lat && lng ? { lat, lng } : null };
}

/** It was asked for when its time was over: nothing of its holding is measured. */
export const isLate = ({ body, created_at }: StoredRecord) =>
  isAfter(
    body.day,
    { time: body.time ?? '', end: body.end_time ?? '' },
    created_at.slice(0, 10),
    created_at.slice(11, 16),
  );

/** What is unusual about holding an event now, and how far from its place that is. */
export function measure(company: Company, record: StoredRecord, body: HoldBody, placed: boolean) {
  const off: string[] = [];
  const { day, time, end_time } = record.body;
  const now = new Date();
  const minute = now.getHours() * 60 + now.getMinutes();
  if (day !== isoDay(now)) off.push('روز');
  else if (time) {
    const end = end_time ? minuteOf(end_time) : minuteOf(time) + USUAL;
    if (minute < minuteOf(time) - EARLY || minute > end) off.push('ساعت');
  }

  const at = placed ? placeOf(company, record)?.at : null;
  const { lat, lng } = body;
  const distance = at && lat != null && lng != null ? Math.round(distanceM(lat, lng, at.lat, at.lng)) : null;
  if (at && distance === null) off.push('بدون موقعیت');
  if (distance !== null && distance > MAX_M) off.push(`فاصله ${num(distance)} متر`);
  return { off, distance };
}

/** Until the end of the next day a report can be corrected. */
export const isReportOpen = (heldAt: string) => addDays(heldAt.slice(0, 10), 1) >= isoDay();

export const timesText = ({ time, end_time }: { time?: string; end_time?: string }) =>
  [time, end_time].filter(Boolean).map(fa).join(' تا ');
