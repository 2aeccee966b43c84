import type { RecordType, StepEntry } from '@/records/definitions';
import { sendTitle } from '../sendTitle';
import type { RecordFormState, Who } from '../types';
import { cardOrder } from './cardOrder';
import { formTitle } from './formTitle';
import { placeShown } from './placeShown';
import { planWords } from './planWords';

jest.mock('@/records/definitions/keeper', () => ({}));

const today = '2026-03-21';
const who: Who = { role: 'rep', forOther: false };

function type(base: string, steps: Record<string, StepEntry['settings']>, more: Partial<RecordType> = {}) {
  const entries = Object.entries(steps).map(([step, settings]) => ({ id: step, step, settings }));
  return { code: 'f', base, name: 'نشست', spec: { fields: [], steps: entries }, ...more } as RecordType;
}
const form = (patch: Partial<RecordFormState> = {}) =>
  ({ day: today, time: '', end: '', done: false, plan: false, place: null, ...patch }) as RecordFormState;

const tick = { done: {} };
const held = { checkin: {} };
const atPlace = { checkin: { location: 'place' }, place: {} };

test.each([
  ['request', { fields: {}, customer: {} }, ['fields', 'customer']],
  ['request', { fields: {}, plan: {} }, ['fields']],
  ['office', { head: {}, done: {} }, ['plan', 'head', 'fields', 'done']],
  ['office', { done: {} }, ['plan', 'done', 'fields']],
  ['event', { attendance: {}, plan: {}, fields: {}, checkin: {} }, ['attendance', 'plan', 'fields']],
])('the form of a %s with %j asks in the order of its steps', (base, steps, order) => {
  expect(cardOrder(type(base, steps))).toEqual(order);
});

test.each([
  [type('nf', {}, { code: 'nf' }), 'ثبت فعالیت غیرمیدانی'],
  [type('event', held), 'ثبت نشست'],
  [type('group', {}, { code: 'group' }), 'درخواست فعالیت گروهی'],
  [type('event', { ...held, approval_before: {} }), 'درخواست نشست'],
  [type('request', {}, { name: ' درخواست نمونه' }), 'درخواست نمونه'],
  [type('request', {}), 'درخواست نشست'],
  [type('event', tick), 'نشست'],
])('titles a form', (one, title) => {
  expect(formTitle(one)).toBe(title);
});

test.each([
  ['group', {}, { plan: true }, 'ارسال برای تأیید مدیر'],
  ['request', {}, {}, 'ثبت درخواست'],
  ['nf', {}, {}, 'ثبت انجام‌شده'],
  ['nf', {}, { plan: true }, 'ثبت در برنامه'],
  ['nf', {}, { day: '2026-03-22' }, 'ثبت در برنامه'],
  ['office', tick, { done: true }, 'ثبت انجام‌شده'],
  ['office', tick, { done: true, day: '2026-03-22' }, 'ثبت در برنامه'],
  ['office', {}, { done: true }, 'ثبت در برنامه'],
])('the button of a %s with %j and %j says what will be sent', (base, steps, patch, title) => {
  expect(sendTitle({ type: type(base, steps), form: form(patch), today, who })).toBe(title);
});

test('an event that is over asks for its place only where one is needed, or was chosen', () => {
  const over = { form: form({ time: '09:00' }), today, now: '11:30' };
  const ahead = { ...over, now: '09:30' };
  const needed = type('event', { ...atPlace, place: { required: true } });
  expect(placeShown({ ...ahead, type: type('event', atPlace) })).toBe(true);
  expect(placeShown({ ...over, type: type('event', atPlace) })).toBe(false);
  expect(placeShown({ ...over, type: needed })).toBe(true);
  expect(placeShown({ ...ahead, type: type('event', { ...held, place: {} }) })).toBe(false);
  const place = { id: 'doctor:17', label: '' };
  expect(placeShown({ ...over, form: form({ time: '09:00', place }), type: type('event', atPlace) })).toBe(
    true,
  );
});

test.each<
  [string, Record<string, StepEntry['settings']>, Partial<RecordFormState>, string, RegExp | undefined]
>([
  ['leave', {}, {}, 'از ساعت (اختیاری)', /برای همه روز/],
  ['leave', {}, { time: '09:00' }, 'از ساعت (اختیاری)', undefined],
  ['meeting', { plan: { time: 'required' } }, { time: '09:00' }, 'ساعت قرار *', /یادآوری/],
  ['nf', {}, {}, 'ساعت شروع (اختیاری)', undefined],
  ['nf', {}, { plan: true }, 'ساعت شروع (اختیاری)', /در همان روز پذیرفته/],
  ['group', atPlace, { time: '09:00' }, 'ساعت شروع (اختیاری)', /زمان این فعالیت گذشته/],
  ['group', atPlace, { time: '11:00' }, 'ساعت شروع (اختیاری)', /سنجیده می‌شود/],
])('the plan of a %s with %j and %j', (base, steps, patch, label, hint) => {
  const words = planWords(type(base, steps), form(patch), today, '11:30');
  expect(words.time).toBe(label);
  if (hint) expect(words.hint).toMatch(hint);
  else expect(words.hint).toBeUndefined();
});
