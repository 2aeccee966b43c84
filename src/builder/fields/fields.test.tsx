import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { Condition, FieldDef } from '@/records/definitions';
import { exampleCatalogue as catalogue, exampleSpec } from '../spec/example.fixture';
import { ConditionEditor } from './condition';
import { readValue, writeValue } from './condition/conditionValues';
import { landing, shiftOf } from './order/landing';
import { fieldProblems } from './sheet/fieldProblems';
import { finishedField } from './sheet/finishedField';
import { numberTexts, putNumber } from './sheet/numberInputs';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/records/definitions/keeper', () => ({
  useDefs: () => ({ lists: { places: [{ key: 'office', label: 'مطب', active: true, tags: [] }] } }),
}));

test('a dragged row lands behind the last neighbour whose middle it has passed', () => {
  const heights = [56, 100, undefined, 56];
  expect([0, 50, 51, 127, 129, 900].map((dy) => landing(heights, 0, dy))).toEqual([0, 0, 1, 1, 2, 3]);
  expect([-28, -29, -107].map((dy) => landing(heights, 3, dy))).toEqual([3, 2, 1]);
  expect([0, 1, 2, 3].map((at) => shiftOf(at, 0, 2, 60))).toEqual([0, -60, -60, 0]);
  expect([0, 1, 2, 3].map((at) => shiftOf(at, 3, 1, 60))).toEqual([0, 60, 60, 0]);
});

test.each<[FieldDef['kind'], string, boolean, unknown]>([
  ['number', '۱۲، ۱۵', true, [12, 15]],
  ['number', '۱۲، ۱x', true, undefined],
  ['money', '۱۰، ۲۰', true, [100, 200]],
  ['money', '۱۲٫۵', false, 125],
  ['time', '9:05', false, '09:05'],
  ['time', '24:00', false, undefined],
  ['date', '۱۴۰۵/۰۱/۰۱، ۱۴۰۵/۰۲/۰۱', true, ['2026-03-21', '2026-04-21']],
  ['text', ' ', false, undefined],
])('a condition compares a %s field with %s', (kind, text, many, value) => {
  expect(readValue(kind, text, many)).toEqual(value);
  if (value !== undefined) expect(readValue(kind, writeValue({ kind }, value), many)).toEqual(value);
});

const money: FieldDef = { key: 'a', kind: 'money', label: 'هزینه' };

test('amounts are typed in tomans, and a bound that stays is seen', () => {
  expect(putNumber(money, 'min', '۱۵')).toEqual({ ...money, min: 150 });
  expect(putNumber({ ...money, min: 150 }, 'min', '۱x')).toEqual(money);
  expect(numberTexts({ ...money, min: 15, max: 150 })).toEqual({ min: '۱٫۵', max: '۱۵', default: '' });
  expect(numberTexts({ ...money, kind: 'text', max: 100 }).max).toBe('۱۰۰');
});

test('what keeps a field from being applied', () => {
  const spec = exampleSpec();
  const problems = (field: FieldDef, more = {}) =>
    fieldProblems({
      field,
      texts: numberTexts(field),
      def: undefined,
      fields: [...spec.fields, field],
      spec,
      catalogue,
      isEvent: false,
      knows: () => true,
      ...more,
    });
  expect(problems({ ...money, min: 15 })).toEqual(['«کمترین مبلغ (تومان)»: عدد بدون اعشار بنویسید.']);
  expect(problems({ ...money, min: 20, max: 10 })).toEqual(['کمترین از بیشترین بزرگ‌تر است.']);
  expect(problems({ key: 't', kind: 'time', default: '25:99' })).toEqual([
    'پیش‌فرض ساعت را به شکل ۰۹:۳۰ بنویسید.',
  ]);
  expect(finishedField({ key: 't', kind: 'time', label: ' شروع ', default: '9:30' })).toEqual({
    key: 't',
    kind: 'time',
    label: 'شروع',
    default: '09:30',
  });
  const held = exampleSpec({
    steps: [{ id: 'a', step: 'approval_before', settings: { budget_field: 'a' } }],
  });
  const [asked] = problems({ ...money, stage: 'report' }, { spec: held, isEvent: true });
  expect(asked).toMatch(/^تأیید پیش از برگزاری این فیلد را می‌سنجد/);
});

const number: FieldDef = { key: 'n', kind: 'number', label: 'تعداد' };

/** Opens the editor of a condition; gives what it hands back. */
function openCondition(value: Condition, field: FieldDef) {
  const changed = jest.fn<void, [Condition | null]>();
  render(
    <ConditionEditor title="نمایش اگر…" hint="" value={value} fields={[field]} own="x" onChange={changed} />,
  );
  return changed;
}

test('when a test goes, the others keep what was typed into them', () => {
  jest.useFakeTimers();
  const of = (value: number): Condition => ({ field: 'n', op: '=', value });
  const changed = openCondition({ any: [of(1), { all: [of(2), of(3)] }, of(4)] }, number);
  const values = () => screen.getAllByLabelText('مقدار').map(({ props }) => props.value);
  expect(values()).toEqual(['۱', '۲', '۳', '۴']);
  fireEvent.changeText(screen.getAllByLabelText('مقدار')[3] as never, '۴x');
  const removeFirst = () => fireEvent.press(screen.getAllByLabelText('برداشتن این شرط')[0] as never);
  removeFirst();
  // a double tap takes only one away
  removeFirst();
  expect(values()).toEqual(['۲', '۳', '۴x']);
  act(() => jest.advanceTimersByTime(500));
  removeFirst();
  expect(values()).toEqual(['۳', '۴x']);
  jest.useRealTimers();
  // the group has become its last test; what can't be read is no value, and keeps the field from being applied
  expect(changed).toHaveBeenLastCalledWith({ any: [of(3), { field: 'n', op: '=' }] });
});

test('a test whose field is chosen once more stays as it was', () => {
  const changed = openCondition({ field: 'n', op: '>', value: 5 }, number);
  fireEvent.press(screen.getByRole('button', { name: 'فیلد: تعداد' }));
  fireEvent.press(screen.getAllByText('تعداد').at(-1) as never);
  expect(changed).not.toHaveBeenCalled();
});

test('a condition on items that the field’s list doesn’t hold is mended by choosing again', () => {
  const changed = openCondition(
    { field: 'c', op: 'in', value: ['gone'] },
    { key: 'c', kind: 'choice', label: 'جا', list: 'places' },
  );
  fireEvent.press(screen.getByText('مطب'));
  expect(changed).toHaveBeenLastCalledWith({ field: 'c', op: 'in', value: ['office'] });
});
