import { addDays, isoDay } from '@/core/format';
import type { Customer } from '../Customer';
import { exampleDoctor } from '../example.fixture';
import { wholeCustomer } from '../wholeCustomer';
import { directionsTo } from './directionsTo';
import { factsOf } from './facts';
import { firstPhone } from './firstPhone';

test.each([
  ['۰۲۱-۸۸۷۷۶۶۵۵', '02188776655'],
  ['+98 912-345-6789', '+989123456789'],
  ['۰۲۱۸۸۷۷۶۶۵۵-۰۹۱۲۳۴۵۶۷۸۹', '02188776655'],
  ['88776655-021', '88776655'],
  ['٠٩١٢٣٤٥٦٧٨٩ / 0912', '09123456789'],
  ['۸۸۷۷، ۸۸۷۸', '8877'],
  ['ندارد', null],
  [null, null],
])('%s dials %s', (text, number) => {
  expect(firstPhone(text)).toBe(number);
});

const yesterday = addDays(isoDay(), -1);
const visit = { id: 1, checkin: `${yesterday}T10:00:00`, lat: null };

test.each<[Partial<Customer>, string]>([
  [{ visits: [visit] }, 'آخرین ویزیت: دیروز | مدرپ مسئول: تعیین نشده'],
  [{ visits: [visit], last_label: null }, 'آخرین ویزیت: ندارد | مدرپ مسئول: تعیین نشده'],
  [
    {
      last_label: 'آخرین ویزیت لاین قلب',
      last_visit: { checkin: visit.checkin, absent: true },
      last_other: { line: '', checkin: visit.checkin },
      next_plan: { date: '2026-03-21', time: '16:30' },
      list_reps: [
        { id: 1, name: 'سارا' },
        { id: 2, name: 'پویا' },
      ],
    },
    'آخرین ویزیت لاین قلب: دیروز (عدم حضور) | آخرین ویزیت لاین دیگر: دیروز | برنامه بعدی: ۱۴۰۵/۰۱/۰۱ ۱۶:۳۰ | در فهرست ۲ مدرپ',
  ],
])('facts %#', (of, text) => {
  expect(factsOf(exampleDoctor(of), isoDay())).toBe(text);
});

test('lists and rows that the server left empty take nothing else away', () => {
  const { c } = exampleDoctor();
  expect(factsOf(wholeCustomer({ c } as Customer), isoDay())).toBe(
    'آخرین ویزیت: ندارد | مدرپ مسئول: تعیین نشده',
  );
  const odd = { c, visits: [null, visit], list_reps: null } as unknown as Customer;
  expect(factsOf(wholeCustomer(odd), isoDay())).toBe('آخرین ویزیت: دیروز | مدرپ مسئول: تعیین نشده');
});

test('the way leads to a place that is known, never to a guess', () => {
  const guess = { lat: 35, lng: 51, geo: 'city' };
  const places = [
    { id: 1, kind: 'office', ...guess },
    { id: 2, kind: 'clinic', located: true, lat: 36, lng: 52 },
  ];
  expect(directionsTo(exampleDoctor({ places }, guess))).toEqual({ lat: 36, lng: 52 });
  expect(directionsTo(exampleDoctor({ places: places.slice(0, 1) }, guess))).toBeNull();
  expect(directionsTo(exampleDoctor({}, { lat: 35, lng: 51 }))).toEqual({ lat: 35, lng: 51 });
});
