import { isAfter, normHM } from './clock';
import { blankSet, type SetInput, setBody, setError, setFrom } from './SetInput';

test.each([
  ['9.30', '09:30'],
  ['۹:۳۰', '09:30'],
  [' ١٢:٠٥ ', '12:05'],
  [' ', ''],
  ['24:00', null],
  ['12:60', null],
  ['9:5', null],
  ['9:300', null],
  ['930', null],
])('reads the typed time %j as %j', (typed, time) => {
  expect(normHM(typed)).toBe(time);
});

test.each([
  // day, start, end, now, over
  ['2026-03-20', '', '', '00:10', true],
  ['2026-03-21', '10:00', '', '11:00', false],
  ['2026-03-21', '10:00', '', '11:01', true],
  ['2026-03-21', '10:00', '10:30', '10:30', false],
  ['2026-03-21', '10:00', '10:30', '10:31', true],
  ['2026-03-21', '', '10:30', '23:59', false],
  ['2026-03-21', '23:30', '', '23:59', false],
  ['2026-03-22', '01:00', '', '23:59', false],
  ['', '01:00', '', '23:59', false],
])('an event on %s from %s to %s at %s: over is %s', (day, time, end, now, over) => {
  expect(isAfter(day, { time, end }, '2026-03-21', now)).toBe(over);
});

const doctor = { id: 'doctor:17', label: 'دکتر نجفی', sub: '' };
const atDoctor: SetInput = { ...blankSet(), time: '۹.۳۰', where: 'customer', customer: doctor, placeId: 4 };

test('a set keeps its place through an edit, and a point wins over a customer', () => {
  const stored = { time: '09:30', at_ctype: 'doctor', at_cid: 17, at_place_id: 4, place: 'دکتر نجفی' };
  expect(setBody(setFrom(stored), 'group')).toEqual({
    time: '09:30',
    end_time: '',
    at_customer: 'doctor:17',
    at_place_id: 4,
    at_lat: null,
    at_lng: null,
  });
  const point = setFrom({ ...stored, at_lat: 35.7, at_lng: 0 });
  expect(point).toMatchObject({ where: 'here', customer: null });
  expect(setBody(point, 'group')).toMatchObject({
    at_customer: null,
    at_place_id: null,
    at_lat: 35.7,
    at_lng: 0,
  });
  expect(setFrom(null)).toEqual(blankSet());
});

test('an event without a place sends its times alone', () => {
  const nothing = { at_customer: null, at_place_id: null, at_lat: null, at_lng: null };
  expect(setBody({ ...atDoctor, end: 'ظهر' }, 'nf')).toEqual({ time: '09:30', end_time: '', ...nothing });
});

test.each<[Partial<SetInput>, string | undefined]>([
  [{}, undefined],
  [{ time: '10:00', end: '10:00' }, 'ساعت پایان باید پس از ساعت شروع باشد.'],
  [{ time: '9:00', end: '10:00' }, undefined],
  [{ time: '', end: '10:00' }, 'بدون ساعت شروع، ساعت پایان معنا ندارد.'],
  [{ time: '10:00', end: '1030' }, 'ساعت را به شکل ۰۹:۳۰ بنویسید.'],
  [{ customer: null }, 'مشتری محل برگزاری را انتخاب کنید.'],
])('a set changed by %j gives %j', (change, error) => {
  expect(setError({ ...atDoctor, ...change }, 'group')).toBe(error);
});
