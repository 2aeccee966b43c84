import { act, renderHook } from '@testing-library/react-native';
import { api } from '@/core/client';
import { gradeInText } from '@/periods/model';
import { everyText } from './GradeFields';
import type { GradeRules, GradeRulesData } from './GradeRules';
import { readRate } from './readRate';
import { errorOf, formOf, type RulesForm, toRules } from './rulesForm';
import { saveRules } from './saveRules';
import { useRulesForm } from './useRulesForm';

const five = ['A+', 'A', 'B+', 'B', 'C'];
const three = ['A', 'B', 'C'];
const loaded = {
  per_month: { KOL: 4, 'A+': 3, A: 3, 'B+': 2, B: 2, C: 1, '': 0, old: 7 },
  weights: { KOL: 4, 'A+': 3, A: 3, 'B+': 2, B: 2, C: 1, '': 0 },
  scale: five,
  overall: 'line',
  line_products: { Cardio: ['P'] },
  unknown: 'stays',
} as GradeRules;
const form = formOf(loaded);
const typed = (visits: Record<string, string>, more = {}) => ({
  ...form,
  per_month: { ...form.per_month, ...visits },
  ...more,
});

test.each([
  ['۱٫۵', 1.5, 'هر ۲۰ روز'],
  ['1/5', 1.5, 'هر ۲۰ روز'],
  ['1,5', 1.5, 'هر ۲۰ روز'],
  ['0.5', 0.5, 'هر ۶۰ روز'],
  [' 6 ', 6, 'هر ۷ روز'],
  ['۰', 0, 'بی‌سررسید'],
  ['۱٫۵٫', null, undefined],
  ['', null, undefined],
  ['1e1', null, undefined],
])('"%s" is %s: %s', (text, value, every) => {
  expect(readRate(text)).toBe(value);
  expect(everyText(text)).toBe(every);
});

test('the rules go back whole; what the scale hides can’t keep them back', () => {
  expect(toRules(form, loaded)).toEqual(loaded);
  const wrong = typed({ 'B+': '9', A: '۲٫۵' });
  expect(errorOf(wrong, 'per_month')).toBe(`ویزیت در ماه ${gradeInText('B+')} باید عددی بین ۰ تا ۸ باشد.`);
  const hidden = { ...wrong, scale: three };
  expect(errorOf(hidden, 'per_month')).toBeNull();
  expect(toRules(hidden, loaded).per_month).toMatchObject({ 'B+': 2, A: 2.5, old: 7 });
  // a good number that is hidden is still the user's
  expect(toRules(typed({ 'B+': '1' }, { scale: three }), loaded).per_month).toMatchObject({ 'B+': 1 });
  expect(errorOf(typed({ '': '' }), 'per_month')).toBe('ویزیت در ماه بدون گرید باید عددی بین ۰ تا ۸ باشد.');
});

test('a scale that the server leaves out goes back as it came, and hides no number', () => {
  const without = { ...loaded, scale: null };
  expect(toRules(formOf(without), without)).toEqual(without);
  expect(errorOf({ ...typed({ 'A+': '9' }), scale: null }, 'per_month')).toContain('A+');
});

test('what a colleague has changed shows around what is typed, and goes back with it', async () => {
  const before = { ...loaded, line_products: { Cardio: ['P'], Derma: ['R'] } };
  const theirs: GradeRules = {
    ...before,
    per_month: { ...loaded.per_month, C: 2 },
    overall: 'best',
    line_products: { Cardio: ['P'], Derma: ['R'], Onco: ['T'] },
  };
  const data = (rules: GradeRules) => ({ rules, estimate: {} }) as GradeRulesData;
  const { result, rerender } = renderHook(useRulesForm, { initialProps: data(before) });
  const set = (part: (form: RulesForm) => Partial<RulesForm>) =>
    act(() => result.current.set(part(result.current.form)));
  set(({ per_month }) => ({ per_month: { ...per_month, A: '۵٫۰' } }));
  // Derma goes back to the server's guess
  set(() => ({ line_products: { Cardio: ['P', 'Q'], CNS: ['S'], Derma: undefined } }));
  rerender(data(theirs));
  expect(result.current.form).toMatchObject({ per_month: { A: '۵٫۰', C: '2' }, overall: 'best' });

  jest.spyOn(api, 'get').mockResolvedValue({ rules: theirs });
  const put = jest.spyOn(api, 'put').mockResolvedValue({ message: 'شد' });
  const { changed } = result.current.typed;
  await saveRules({ applyNow: true, over: (now) => ({ ...now, ...changed }) });
  const saved = {
    ...theirs,
    per_month: { ...theirs.per_month, A: 5 },
    line_products: { Cardio: ['P', 'Q'], CNS: ['S'], Onco: ['T'] },
  };
  expect(put.mock.lastCall?.[1]).toEqual({ ...saved, apply_now: true });
  act(() => result.current.setApplyNow(true));
  rerender(data(saved));
  expect(result.current).toMatchObject({ isChanged: false, applyNow: false });
});
