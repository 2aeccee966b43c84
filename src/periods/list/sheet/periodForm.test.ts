import { parseJalali } from '@/core/dates';
import { addDays, jdate } from '@/core/format';
import { GRADES, gradeInText } from '@/periods/model';
import {
  bodyOf,
  changed,
  newDraft,
  type PeriodDraft,
  problemOf,
  readCount,
  typedVisits,
  withDefaults,
} from './periodForm';

const monthly = {
  perMonth: { KOL: 4, 'A+': 3, A: 2, 'B+': 1.5, B: 1.5, C: 0, '': 1 },
  perMonthByLine: { Derma: { A: 1 } },
};
const start = '2026-12-22';
const initial = {
  title: 'زمستان',
  start,
  end: addDays(start, 90),
  select_end: start,
  line: '',
  min_doctors: 0,
  max_doctors: 0,
  visits: { KOL: 12, 'A+': 9, A: 6, 'B+': 5, B: 5, C: 0, '': 3 },
};
const open = (more: Partial<typeof initial> = {}, onlyLine?: string) =>
  newDraft({ ...initial, ...more }, monthly, onlyLine);

test.each([0, '0'])('a limit of %j is none', (none) => {
  expect(open({ min_doctors: none as number }).form.min_doctors).toBe('');
});

/** A date field hands on no day while its text is none, and every day that a text passes through. */
const type = (draft: PeriodDraft, field: 'start' | 'end', day: string) => {
  const text = jdate(day);
  return [...text].reduce(
    (now, _, at) => changed(now, { [field]: parseJalali(text.slice(0, at + 1)) }, monthly),
    changed(draft, { [field]: '' }, monthly),
  );
};
const visits = ({ form }: PeriodDraft, ...grades: string[]) => grades.map((grade) => form.visits[grade]);

test('untouched visits follow the length while a date is typed key by key, typed ones never do', () => {
  expect(visits(type(open(), 'end', addDays(start, 181)), 'A', 'B', 'C')).toEqual(['12', '9', '0']);
  const typed = typedVisits(open(), 'A', '7', monthly);
  const later = type(type(typed, 'end', addDays(start, 20)), 'end', addDays(start, 181));
  expect(visits(later, 'A', 'B')).toEqual(['7', '5']);
  expect(visits(withDefaults(later, monthly), 'A', 'B')).toEqual(['12', '9']);
  // typed back to what it would be: nothing of it is the user's own
  const back = typedVisits(typed, 'A', '۶', monthly);
  expect(visits(type(back, 'end', addDays(start, 181)), 'A')).toEqual(['12']);
});

test('a line chosen while a date is empty brings its own numbers', () => {
  const noEnd = changed(open(), { end: '' }, monthly);
  const chosen = changed(noEnd, { line: 'Derma' }, monthly);
  expect(visits(type(chosen, 'end', addDays(start, 90)), 'A', 'B')).toEqual(['3', '0']);
  expect(visits(open({}, 'Derma'), 'A')).toEqual(['3']);
  expect(open().form.line).toBe('');
});

const form = open().form;
test.each([
  [{}, null],
  [{ title: ' ' }, 'عنوان دوره را بنویسید.'],
  [{ end: '' }, 'تاریخ شروع، پایان و مهلت انتخاب را بنویسید.'],
  [{ end: addDays(start, 6) }, null],
  [{ end: addDays(start, 5) }, 'دوره دست‌کم یک هفته است و پایان آن بعد از شروع.'],
  [{ end: addDays(start, 370) }, null],
  [{ end: addDays(start, 371) }, 'دوره بیش از یک سال نمی‌شود.'],
  [{ select_end: addDays(start, -30) }, null],
  [{ select_end: addDays(start, -31) }, 'مهلت انتخاب پزشکان باید بین یک ماه پیش از شروع و پایان دوره باشد.'],
  [{ select_end: addDays(form.end, 1) }, 'مهلت انتخاب پزشکان باید بین یک ماه پیش از شروع و پایان دوره باشد.'],
  [{ min_doctors: 'ده' }, 'حداقل و حداکثر پزشکان باید عدد باشد.'],
  [{ min_doctors: '۱۰' }, null],
  [{ min_doctors: '۱۰', max_doctors: '5' }, 'حداقل تعداد پزشکان از حداکثر بیشتر است.'],
  [{ visits: { ...form.visits, 'B+': '61' } }, `تعداد ویزیت ${gradeInText('B+')} باید بین ۰ تا ۶۰ باشد.`],
  [{ visits: { ...form.visits, '': '-1' } }, 'تعداد ویزیت بدون گرید باید بین ۰ تا ۶۰ باشد.'],
])('%j: %s', (part, problem) => {
  expect(problemOf({ ...form, ...part })).toBe(problem);
});

test('all seven grades go to the server, an empty number as 0', () => {
  const body = bodyOf({ ...form, title: ' زمستان ', visits: { ...form.visits, A: '' } });
  expect(body).toMatchObject({ title: 'زمستان', min_doctors: 0, approval: true, visits: { A: 0, KOL: 12 } });
  expect(Object.keys(body.visits).sort()).toEqual([...GRADES].sort());
  expect(readCount('۱۲x')).toBe(12);
});
