import type { PeriodSelection, SelectionDoctor } from '@/periods/model';
import { EMPTY_CART } from '../lists';
import { fitting, projectedLeft } from './cartRules';
import { canSend, sendHint, sendQuestion } from './sending';
import { stateText } from './stateText';

const doctor = (cid: number, more: Partial<SelectionDoctor> = {}): SelectionDoctor => ({
  cid,
  name: 'راد',
  required: 6,
  done: 4,
  planned: 0,
  ...more,
});

const answer = {
  period: {
    id: 1,
    title: 'پاییز',
    start: '2026-10-10',
    end: '2026-12-20',
    select_end: '2026-10-01',
    days: 72,
    min_doctors: 0,
    max_doctors: 0,
    visits: {},
  },
  editable: true,
  can_submit: true,
  state: { status: 'draft' },
  counts: { n: 12, need: 60, by_grade: {} },
  capacity: { left: 30, room: 40, over: false },
  doctors: [doctor(1), doctor(2, { change: 'remove' }), doctor(3, { done: 9 })],
  suggestions: [doctor(7, { required: 5 })],
} as unknown as PeriodSelection;
const withN = (n: number, limits: object) => ({
  ...answer,
  counts: { ...answer.counts, n },
  period: { ...answer.period, ...limits },
});

test('a marked change leaves the cart once an answer has settled it', () => {
  const fits = { add: [7], remove: [1] };
  expect(fitting(fits, answer, 'request')).toBe(fits);
  expect(fitting({ add: [1, 7], remove: [2, 9] }, answer, 'request')).toEqual({ add: [7], remove: [] });
  expect(fitting({ add: [1], remove: [2] }, answer, 'request')).toBe(EMPTY_CART);
  // the approval was undone: nothing shows the marks any more
  expect(fitting(fits, answer, 'locked')).toBe(EMPTY_CART);
});

test('only visits that are still to be made fall away with a doctor', () => {
  expect(projectedLeft({ add: [7, 99], remove: [1, 2, 3] }, answer)).toBe(30 + 5 - 2);
});

test.each([
  ['nobody', withN(0, {}), 'هنوز پزشکی انتخاب نکرده‌اید.', true],
  ['too few', withN(12, { min_doctors: 15 }), 'دست‌کم ۱۵ پزشک لازم است (۳ پزشک دیگر).', false],
  ['too many', withN(12, { max_doctors: 10 }), 'بیش از ۱۰ پزشک انتخاب نمی‌شود.', false],
  [
    'too much work',
    { ...answer, capacity: { ...answer.capacity, over: true } },
    'ویزیت‌های باقی‌مانده بیش از ظرفیت روز‌های مانده است؛ پیش از ارسال بازبینی کنید.',
    true,
  ],
])('%s', (_, d, hint, may) => {
  expect(sendHint(d)).toBe(hint);
  expect(canSend(d)).toBe(may);
});

test('the question before sending tells what comes of it', () => {
  const late = { ...answer, late: true, capacity: { ...answer.capacity, left: 55, over: true } };
  expect(sendQuestion(late, false)).toBe(
    '۱۲ پزشک انتخاب‌شده در این دوره با ۶۰ ویزیت لازم برای تأیید مدیر ارسال می‌شود؛ تا تصمیم مدیر تغییری ثبت نمی‌شود. مهلت انتخاب گذشته است و ارسال با تأخیر ثبت می‌شود. ویزیت‌های باقی‌مانده ۱۵ ویزیت بیش از ظرفیت روز‌های مانده است.',
  );
  expect(sendQuestion({ ...answer, auto_ok: true }, true)).toMatch(/از آغاز دوره \(۱۴۰۵\/۰۷\/۱۸\)/);
});

test.each([
  [
    { state: { status: 'returned', note: 'کم کنید' }, decider: { name: 'صادقی' } },
    /^مدیر \(صادقی\) .*«کم کنید» اصلاح/,
  ],
  [{ state: { status: 'submitted' }, can_withdraw: true }, /^انتخاب شما برای تأیید .* پس بگیرید/],
  [{ state: { status: 'approved' }, self_decided: true }, /^انتخاب شما تأیید شد \(توسط خود\) و از آغاز دوره/],
  [{ editable: false }, /^این دوره تمام شده/],
  [{ late: true }, undefined],
])('%j', (part, text) => {
  const said = stateText({ ...answer, ...part }, true)?.text;
  if (text) expect(said).toMatch(text);
  else expect(said).toBeUndefined();
});
