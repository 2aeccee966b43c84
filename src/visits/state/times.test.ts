import { localStamp } from '@/core/format';
import { initialState } from './initialState';
import { arrivalFor, checkinIso, isLive, lateDay, visitDay, visitStart } from './times';
import type { VisitFormState } from './types';

const at = (stamp: string) => jest.setSystemTime(new Date(stamp));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const typed = (day: string, time: string, more: Partial<VisitFormState> = {}): VisitFormState => ({
  ...initialState(),
  checkinNow: false,
  day,
  time,
  ...more,
});

test('the tests run where the reps work', () => {
  expect(new Date('2026-05-02T00:00:00Z').getTimezoneOffset()).toBe(-210);
});

test.each([
  ['7:5', 'T07:05'],
  ['۲۳:۵۹', 'T23:59'],
  ['24:00', undefined],
  ['12:60', undefined],
  [':55', undefined],
])('a time typed as "%s"', (time, stamp) => {
  expect(checkinIso(typed('2026-05-02', time))?.slice(10)).toBe(stamp);
});

test('a visit around midnight belongs to the local day, and begins on it', () => {
  at('2026-05-02T00:10:00'); // still the day before by the world's clock
  const s = initialState();
  expect(visitDay(s)).toBe('2026-05-02');
  expect(localStamp(visitStart(s))).toBe('2026-05-02T00:00');
  expect(localStamp(visitStart({ ...s, duration: '۵' }))).toBe('2026-05-02T00:05');
  expect(lateDay(typed('2026-05-01', '23:50'))).toBe(true);
  expect(isLive(typed('2026-05-01', '23:50'), 30)).toBe(true);
  expect(isLive(typed('2026-05-01', '23:39'), 30)).toBe(false);
});

test('a visit that waited keeps the day on which it was recorded', () => {
  at('2026-05-03T08:00:00');
  const offline = {
    recordedAt: '2026-05-02T23:50:00',
    where: null,
    placeId: null,
    fixAt: null,
    reason: '',
    record: null,
  };
  expect(visitDay({ ...initialState(), offline })).toBe('2026-05-02');
  expect(lateDay(typed('2026-05-02', '22:00', { offline }))).toBe(false);
});

test.each([
  ['09:29', false],
  ['09:30', true],
  ['10:50', true],
  ['10:51', false],
])('for twenty minutes from ten, an arrival at %s counts: %s', (time, counts) => {
  at('2026-05-02T12:00:00');
  const arrival = {
    customer: 'doctor:17',
    lat: 0,
    lng: 0,
    accuracy: 5,
    trust: 'device' as const,
    at: `2026-05-02T${time}:40`,
  };
  const s = typed('2026-05-02', '10:00', {
    duration: '20',
    arrival,
    customer: { id: 'doctor:17', label: '' },
  });
  expect(arrivalFor(s) !== null).toBe(counts);
  expect(arrivalFor({ ...s, checkinNow: true })).toBe(arrival);
  expect(arrivalFor({ ...s, customer: { id: 'doctor:18', label: '' } })).toBeNull();
});
