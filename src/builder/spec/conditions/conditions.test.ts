import { holds } from '@/records/definitions/conditions';
import type { Condition, FieldDef, Op } from '@/records/definitions/types';
import { byKey } from '../DraftSpec';
import { condProblem, condText, fromDraft, opsFor, stripField, takesValue, toDraft } from '.';

const fields: FieldDef[] = [
  { key: 'n', kind: 'number', label: 'تعداد' },
  { key: 'm', kind: 'money', label: 'بودجه' },
  { key: 'd', kind: 'date', label: 'روز' },
  { key: 'y', kind: 'yes_no', label: 'ناهار' },
  { key: 'c', kind: 'choices', label: 'شهر', list: 'cities' },
  { key: 'p', kind: 'photo', label: 'عکس' },
  { key: 'old', kind: 'note', label: 'قدیمی', retired: true },
];

const test_ = (field: string, op: Op, value?: unknown): Condition => ({ field, op, value });
const A = test_('n', '>', 3);
const many = (count: number, part: Condition = A) => Array.from({ length: count }, () => part);

test.each<[string, unknown, string | undefined]>([
  ['twelve parts', { all: many(12) }, undefined],
  ['thirteen', { all: many(13) }, 'یک گروه شرط بیش از ۱۲ شرط نمی‌گیرد.'],
  ['three levels', { all: [{ any: [{ all: [A] }] }] }, undefined],
  ['four', { all: [{ any: [{ all: [{ any: [A] }] }] }] }, 'گروه‌های شرط بیش از ۳ لایه تو در تو نمی‌شوند.'],
  ['both groups', { all: [], any: [] }, 'یک گروه شرط یا «همه» است یا «هر کدام»، نه هر دو.'],
  ['a null part', { all: [A, null] }, 'شرط درست ساخته نشده است.'],
  ['an unfinished test', { field: null, op: null }, 'فیلد شرط انتخاب نشده است.'],
  ['a retired note', test_('old', 'filled'), 'فیلد «قدیمی» بازنشسته است و شرطی به آن وابسته نمی‌شود.'],
  ['a photo compared', test_('p', '=', 'a'), 'برای فیلد «عکس» فقط «پر شده» و «خالی» را می‌توان شرط گذاشت.'],
  ['one of yes and no', test_('y', 'in', [true]), 'برای فیلد «ناهار» «برابر با» را به کار ببرید.'],
  ['fifty numbers', test_('n', 'in', many(50).map(Number.prototype.valueOf, 1)), undefined],
  ['a blank among texts', test_('c', 'in', ['a', ' ']), 'مقدار‌های شرط فیلد «شهر» معتبر نیست.'],
  ['a text for a number', test_('n', '<', '3'), 'مقدار شرط فیلد «تعداد» را بنویسید.'],
  ['no as a value', test_('y', '=', false), undefined],
])('the problem of a condition with %s', (_, condition, problem) => {
  expect(condProblem(condition, byKey(fields), 'own')).toBe(problem);
});

test('a condition reads as a sentence', () => {
  const money = test_('m', '=', 990);
  const day = test_('d', '<', '2026-03-21');
  const city = test_('c', 'in', ['a', 'b']);
  const text = (condition: Condition) => condText(condition, fields, (list, key) => `${list} ${key}`);
  expect(text({ any: [money, { all: [day, city] }] })).toBe(
    '«بودجه» برابر است با ۹۹ تومان یا («روز» پیش از ۱۴۰۵/۰۱/۰۱ باشد و «شهر» یکی از «cities a»، «cities b» باشد)',
  );
  expect(text({ all: [{ any: [test_('y', '≠', false)] }] })).toBe('«ناهار» برابر نیست با «خیر»');
});

test('a condition loses its tests of a field, and itself when none is left', () => {
  const both: Condition = { all: [A, { any: [test_('y', 'filled')] }] };
  expect(stripField(both, 'c')).toBe(both);
  expect(stripField(both, 'y')).toEqual({ all: [A] });
  expect(stripField(stripField(both, 'y'), 'n')).toBeNull();
});

test('a draft gives back what it was made from, also what is unfinished', () => {
  for (const condition of [A, { any: [A] }, { any: [A, { all: [A, test_('y', 'empty')] }] }])
    expect(fromDraft(toDraft(condition) ?? { mode: 'all', lines: [] })).toEqual(condition);
  const begun = fromDraft({ mode: 'all', lines: [{ leaf: { field: null, op: null } }] });
  expect(toDraft(begun)).toEqual({ mode: 'all', lines: [{ leaf: { field: null, op: null } }] });
  expect(toDraft({ all: [{ any: [{ all: [A] }] }] })).toBeUndefined();
  expect(fromDraft({ mode: 'any', lines: [{ mode: 'all', leaves: [] }] })).toBeNull();
});

test('a condition of two levels means the same after it was edited', () => {
  let seed = 7;
  const random = (below: number) => {
    seed = (seed * 48271) % 2147483647;
    return seed % below;
  };
  const values = [undefined, 1, 2, 'a', 'b', true, false];
  const leaf = (): Condition => {
    const field = fields[random(5)] as FieldDef;
    const op = opsFor(field.kind)[random(opsFor(field.kind).length)] as Op;
    const value = values[1 + random(6)];
    return { field: field.key, op, ...(takesValue(op) && { value: op === 'in' ? [value] : value }) };
  };
  const group = (part: () => Condition): Condition => {
    const parts = Array.from({ length: 1 + random(3) }, part);
    return random(2) ? { all: parts } : { any: parts };
  };
  for (let round = 0; round < 300; round++) {
    const condition = group(() => (random(2) ? leaf() : group(leaf)));
    const draft = toDraft(condition);
    const again = draft && fromDraft(draft);
    const given = Object.fromEntries(fields.map(({ key }) => [key, values[random(7)]]));
    expect([condition, holds(again, given)]).toEqual([condition, holds(condition, given)]);
  }
});
