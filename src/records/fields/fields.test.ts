import type { Defs, FieldDef, FieldKind, TypeSpec } from '../definitions';
import { fieldIssues, holdsAttachments } from './fieldIssues';
import { tomanText } from './numbers';
import { rawValues } from './rawOf';
import { typed } from './typed';
import { valueText } from './valueText';

jest.mock('../definitions/keeper', () => ({}));

const spec = (...fields: Partial<FieldDef>[]): TypeSpec => ({
  steps: [],
  fields: fields.map((field, at) => ({ key: `f${at}`, kind: 'text', label: `ف${at}`, ...field })),
});

const defs = { lists: { moods: [{ key: 'calm', label: 'آرام' }] } } as unknown as Defs;

/** How each kind is stored, and how people read it. */
test.each<[FieldKind, unknown, string]>([
  ['text', 'همایش قلب', 'همایش قلب'],
  ['long_text', 'دو\nخط', 'دو\nخط'],
  ['number', 1250.5, '۱۲۵۰٫۵'],
  ['number', 0, '۰'],
  ['money', 1_500_000, '۱۵۰٬۰۰۰ تومان'],
  ['date', '2026-03-21', '۱۴۰۵/۰۱/۰۱'],
  ['time', '09:30', '۰۹:۳۰'],
  ['yes_no', false, 'خیر'],
  ['choice', 'calm', 'آرام'],
  ['choices', ['calm', 'gone'], 'آرام، gone'],
  ['product', 'Vextoral', 'Vextoral'],
  ['products', ['Vextoral', 'پرسیلا'], 'Vextoral، پرسیلا'],
  ['customer', { ctype: 'doctor', cid: 17 }, 'یک مشتری'],
  ['customers', [{ ctype: 'pharmacy', cid: 2 }, { name: 'سارا احمدی' }], '۲ مشتری'],
  ['person', '105', '105'],
  ['photo', [3, 4], '۲ عکس'],
  ['file', [5], '۱ فایل'],
  ['voice', [6], '۱ پیام صوتی'],
])('%s: what its input shows is what was stored (%j)', (kind, stored, text) => {
  const fields = spec({ kind, list: 'moods' });
  expect(typed(fields, rawValues(fields, { f0: stored }))).toEqual({ values: { f0: stored }, bad: {} });
  expect(valueText(fields.fields[0] as FieldDef, stored, defs)).toBe(text);
});

test.each<[string, Partial<FieldDef>, unknown]>([
  ['۱٬۲۵۰', {}, 1250],
  [' ١٢ ', {}, 12],
  ['+7', {}, 7],
  ['1٫5', {}, 1.5],
  ['  ', {}, undefined],
  ['.5', {}, '«ف0» باید عدد باشد.'],
  ['1e3', {}, '«ف0» باید عدد باشد.'],
  ['1.5', { whole: true }, '«ف0» باید عدد بدون اعشار باشد.'],
  ['2', { min: 2.5 }, '«ف0» نباید کمتر از ۲٫۵ باشد.'],
  [tomanText('a۰۱۲-'), { kind: 'money' }, 120],
  ['۱۲', { kind: 'money', max: 100 }, '«ف0» نباید بیشتر از ۱۰ تومان باشد.'],
  ['-3', { kind: 'money' }, '«ف0» نمی‌تواند منفی باشد.'],
])('a number typed as "%s" with %j', (input, field, meant) => {
  const { values, bad } = typed(spec({ kind: 'number', ...field }), { f0: input });
  expect(values.f0 ?? bad.f0).toBe(meant);
});

test('a list that holds more than its field takes keeps the form back, and stays what it is', () => {
  const values = { f0: ['Vextoral', 'پرسیلا'] };
  expect(typed(spec({ kind: 'products', max: 1 }), values)).toEqual({
    values,
    bad: { f0: '«ف0» بیش از ۱ مورد نمی‌گیرد.' },
  });
});

test('a date that can’t be read holds the form back, also where none is needed', () => {
  const text = '«ف0» را به شکل سال/ماه/روز بنویسید.';
  const date = spec({ kind: 'date' });
  expect(fieldIssues(date, { f0: { typed: '۱۴۰۵/۱۳/۰۳' } }, { need: false })).toEqual([{ key: 'f0', text }]);
  expect(fieldIssues(date, { f0: '2026-12-24' }, { need: true })).toEqual([]);
});

test('mistakes come before what is missing, and neither of hidden fields', () => {
  const fields = spec(
    { required: true },
    { kind: 'number', required: true },
    { kind: 'voice', required: true },
    { kind: 'number', required: true, show_if: { field: 'f0', op: 'filled' } },
    { kind: 'photo', required: true },
    { required: true },
  );
  const raw = { f1: 'abc', f3: 'abc', f4: [] };
  expect(fieldIssues(fields, raw, { need: true, optional: new Set(['f5']) })).toEqual([
    { key: 'f1', text: '«ف1» باید عدد باشد.' },
    { key: 'f0', text: '«ف0» را پر کنید.' },
    { key: 'f2', text: '«ف2» را ضبط کنید.' },
    { key: 'f4', text: '«ف4» را پیوست کنید.' },
  ]);
  expect(fieldIssues(fields, raw, { need: false })).toHaveLength(1);
});

test('only an upload in a field that shows keeps a form from waiting on the phone', () => {
  const fields = spec({}, { kind: 'photo', show_if: { field: 'f0', op: 'filled' } });
  const files = [{ id: 3, name: 'a.jpg', mime: 'image/jpeg' }];
  expect(holdsAttachments(fields, { f0: 'x', f1: files })).toBe(true);
  expect(holdsAttachments(fields, { f1: files })).toBe(false);
  expect(holdsAttachments(fields, { f0: 'x', f1: [0, 'x', { id: '3' }] })).toBe(false);
});
