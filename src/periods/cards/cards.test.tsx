import { render, screen } from '@testing-library/react-native';
import { addDays, isoDay } from '@/core/format';
import type { Period, PeriodCapacity, PeriodProgress } from '@/periods/model';
import { CapacityCard, GradeBadge, PeriodHead, ProductCoverage, ProgressCard, paceTone } from '.';
import { shownGrades } from './GradeCountsCard';

test('pace is judged by what is expected', () => {
  const tones = [9, 7, 6.9].map((done) => paceTone({ done, expected: 10 }));
  expect([...tones, paceTone({ done: 0, expected: 0 })]).toEqual(['ok', 'warn', 'bad', 'ok']);
});

test('KOL stands beside a grade, or for it', () => {
  render(<GradeBadge grade="A" kol />);
  screen.getByText(/A/);
  screen.getByText(/KOL/);
  screen.rerender(<GradeBadge grade="KOL" kol />);
  expect(screen.getAllByText(/KOL/)).toHaveLength(1);
});

test.each([
  [-1, /گذشته است/],
  [0, /^امروز .* آخرین روز/],
  [3, /۳ روز مانده$/],
])('%i days before the end of choosing', (days, text) => {
  const day = addDays(isoDay(), days);
  const p = { title: 'پاییز', start: day, end: day, select_end: day, days: 1, line: '' } as Period;
  render(<PeriodHead p={p} />);
  screen.getByText(text);
});

test('without a working day there is no share, and the rest is too much', () => {
  const cap = { left: 12, room: 0, over: true, days: 0, per_day: 6, done: 0, need: 12 } as PeriodCapacity;
  render(<CapacityCard cap={cap} projected={12} />);
  screen.getByText('روز کاری دیگری در این دوره نمانده است.');
  expect(screen.queryByText(/٪/)).toBeNull();
  expect(screen.queryByText(/با تغییر‌های انتخاب‌شده/)).toBeNull();
  screen.rerender(<CapacityCard cap={{ ...cap, room: 20, over: false }} projected={30} />);
  screen.getByText('با تغییر‌های انتخاب‌شده: ۳۰ ویزیت باقی‌مانده (۱۵۰٪)');
});

test('progress that nobody has approved is a preview', () => {
  const pr = { need: 10, done: 5, expected: 4, rate: 0.5, on_track: true } as PeriodProgress;
  render(<ProgressCard pr={pr} />);
  screen.getByText('طبق برنامه');
  screen.rerender(<ProgressCard pr={{ ...pr, in_force: false }} />);
  screen.getByText('پیش‌نمایش');
  screen.rerender(<ProgressCard pr={{ ...pr, need: 0 }} />);
  screen.getByText('هنوز پزشکی در انتخاب تأییدشده نیست.');
});

test('a grade with doctors always has its tile, another one while it is in use', () => {
  const visits = { A: 6, B: 3, C: 0, '': 1 };
  expect(shownGrades({ by_grade: { C: 2, '-': 1 } }, { visits }, ['A'])).toEqual(['A', 'C', '']);
  expect(shownGrades({ by_grade: {} }, { visits }, ['A', '-'])).toEqual(['A', '']);
});

test('planned presentations count where none are done', () => {
  render(<ProductCoverage word="در برنامه" rows={[{ product: 'P', planned: 5, need: 10, doctors: 2 }]} />);
  screen.getByText('۵ از ۱۰ ارائه در برنامه | ۲ پزشک');
});
