import { ltr } from '@/core/format';
import {
  countOf,
  gradeInText,
  gradeLabel,
  limitsText,
  periodWhen,
  progressText,
  selectionMode,
  unplanned,
  visitsOf,
} from '.';

test('a period counts its first and last day', () => {
  const period = { start: '2026-10-10', end: '2026-12-20' };
  expect(
    ['2026-09-28', '2026-10-10', '2026-12-20', '2026-12-21'].map((day) => periodWhen(period, day)),
  ).toEqual(['۱۲ روز تا شروع دوره', '۷۱ روز تا پایان دوره', '۰ روز تا پایان دوره', 'دوره تمام شده است']);
});

test('no grade is one grade, however it is written, and 0 visits are a number of their own', () => {
  expect(['', '-', null, 'B+'].map(gradeLabel)).toEqual(['بدون گرید', 'بدون گرید', 'بدون گرید', 'B+']);
  expect(gradeInText('B+')).toBe(ltr('B+'));
  expect(['', '-', null].map((grade) => countOf({ '-': 4, A: 1 }, grade))).toEqual([4, 4, 4]);
  const visits = { A: 0, '': 3 };
  expect(['A', 'B', '-'].map((grade) => visitsOf(visits, grade))).toEqual([0, 3, 3]);
  expect(visitsOf({ A: 6 }, 'B')).toBe(1);
});

test.each([
  [0, 0, 3, { text: '۳ پزشک', below: false, above: false }],
  [40, 0, 39, { text: '۳۹ پزشک · حداقل ۴۰', below: true, above: false }],
  [40, 60, 40, { text: '۴۰ پزشک · حداقل ۴۰ · حداکثر ۶۰', below: false, above: false }],
  [0, 60, 61, { text: '۶۱ پزشک · حداکثر ۶۰', below: false, above: true }],
])('between %i and %i doctors, %i', (min_doctors, max_doctors, n, limits) => {
  expect(limitsText({ min_doctors, max_doctors }, n)).toEqual(limits);
});

test('visits that are planned twice over lack nothing', () => {
  const row = { required: 6, done: 4, planned: 3 };
  expect(unplanned(row)).toBe(0);
  expect(progressText(row)).toBe('۴ از ۶ (+۳ برنامه)');
});

test('what counts at once is never asked for', () => {
  expect(selectionMode({ editable: true, can_request: true })).toBe('direct');
  expect(selectionMode({ editable: false, can_request: true })).toBe('request');
  expect(selectionMode({ editable: false })).toBe('locked');
});
