import { act, renderHook } from '@testing-library/react-native';
import { FIELD_KINDS, type FieldDef, type FieldKind, type TypeSpec, type Values } from '../definitions';
import type { RecordDetail } from '../RecordDetail';
import { tickAsks } from '../report/tickAsks';
import { useReport } from '../report/useReport';
import { recordType } from './recordType';
import { useRecordEdit } from './useRecordEdit';

jest.mock('../definitions/keeper', () => ({ useDefs: () => undefined }));
jest.mock('@/services/session', () => ({ useUser: () => ({ id: '7', role: 'rep' }) }));

/** Stored values that an input shows only in part, or otherwise than they are. */
const ODD: Record<Exclude<FieldKind, 'note'>, unknown> = {
  text: ' دو فاصله ',
  long_text: 'خط یک\nخط دو\n',
  number: 2.5,
  money: 155,
  date: '2026-05-01T10:00',
  time: '23:59',
  yes_no: false,
  choice: 'no longer offered',
  choices: ['a', 'no longer offered'],
  product: 'پرسیلا',
  products: ['پرسیلا'],
  customer: { cid: 9, ctype: 'doctor', title: 'دکتر نجفی' },
  customers: [{ ctype: 'doctor', cid: 7 }, { name: 'سارا  محبی' }],
  person: 12,
  photo: [4, 5],
  file: [{ id: 6, name: 'برنامه.pdf' }],
  voice: [7],
};

const STAGES = ['plan', 'report', 'both'] as const;
const kinds = Object.keys(FIELD_KINDS) as FieldKind[];

const fields: FieldDef[] = [
  ...STAGES.flatMap((stage) => kinds.map((kind) => ({ key: `${kind} ${stage}`, kind, stage }))),
  ...STAGES.map((stage) => ({
    key: `hidden ${stage}`,
    kind: 'text' as const,
    stage,
    show_if: { field: 'yes_no plan', op: '=' as const, value: true },
  })),
  { key: 'retired', kind: 'text', retired: true },
];

const values: Values = Object.fromEntries(
  fields.flatMap(({ key, kind }) => (kind === 'note' ? [] : [[key, ODD[kind]]])),
);

const spec: TypeSpec = {
  fields,
  steps: [
    { id: 'head', step: 'head', settings: { title: 'optional', note: true, kind_list: 'kinds' } },
    { id: 'attendance', step: 'attendance', settings: { others: true } },
    { id: 'done', step: 'done' },
  ],
};

const attendance = {
  counts: { others: 120 },
  rows: [
    { id: 1, customer: 'doctor:3', name: 'دکتر رفیعی', cat: 'invited', mark: 'absent' },
    { id: 2, name: 'سارا محبی', cat: 'other', mark: 'stayed' },
    // somebody else who is called the same
    { id: 5, name: 'سارا محبی', cat: 'other', mark: 'came' },
  ],
};

const recordOf = (more: Partial<RecordDetail> = {}): RecordDetail => ({
  id: 1,
  type: { code: 'audit', base: 'office', name: 'شمارش قفسه' },
  version: 1,
  latest: 1,
  spec,
  values,
  title: ' قفسه ',
  state: 'planned',
  state_fa: '',
  can: {},
  ...more,
});

const openEdit = (record: RecordDetail) =>
  renderHook((given: RecordDetail) => useRecordEdit(given, recordType(given, undefined)), {
    initialProps: record,
  });

test.each([
  ['planned', '2999-01-01'],
  ['planned', null],
  ['done', '2026-05-01'],
  ['missed', '2026-05-01'],
  ['cancelled', '2999-01-01'],
] as const)('an edit that is saved unchanged changes nothing in a record that is %s', (state, day) => {
  for (const base of ['office', 'event', 'leave', 'request']) {
    const type = { code: 'own', base, name: '' };
    const record = recordOf({ state, day, type });
    expect(openEdit(record).result.current.bodyFor(record)).toEqual({ values: {} });
  }
  const report = renderHook(() => useReport({ spec, values, attendance })).result.current;
  expect(report.bodyFor({ values, attendance })).toEqual({
    values: {},
    attendees: [
      { customer: 'doctor:3', cat: 'invited', mark: 'absent' },
      { name: 'سارا محبی', cat: 'other', mark: 'stayed' },
      { name: 'سارا محبی', cat: 'other', mark: 'came' },
    ],
    others: 120,
  });
});

test('a newer answer fills what the user has left alone, and takes the place of typing only in words', () => {
  const { result, rerender } = openEdit(recordOf());
  act(() => {
    result.current.set({ title: 'عنوان تازه' });
    result.current.changeOf('text plan')('تایپ‌شده');
  });
  const newer = { ...values, 'text plan': 'همکار', 'text both': 'هوش مصنوعی' };
  const theirs = recordOf({ title: 'همکار', note: 'همکار', values: newer });
  rerender(theirs);
  expect(result.current.form).toMatchObject({
    title: 'عنوان تازه',
    note: 'همکار',
    raw: { 'text plan': 'تایپ‌شده', 'text both': 'هوش مصنوعی' },
  });
  expect(() => result.current.bodyFor(theirs)).toThrow(/عنوان: همکار، text plan: همکار\./);
  expect(result.current.bodyFor(theirs)).toEqual({ title: 'عنوان تازه', values: { 'text plan': 'تایپ‌شده' } });
});

test('an edit clears what was emptied, and what it has hidden of its own fields', () => {
  const record = recordOf({ values: { ...values, 'yes_no plan': true } });
  const { result } = openEdit(record);
  act(() => {
    result.current.changeOf('yes_no plan')(undefined);
    result.current.changeOf('money both')('');
  });
  expect(result.current.bodyFor(record).values).toEqual({
    'yes_no plan': null,
    'money both': null,
    'hidden plan': null,
    'hidden both': null,
  });
});

test('the tick asks for what is missing, also while that is being filled or mended', () => {
  const own: TypeSpec = {
    steps: [],
    fields: [
      { key: 'place', kind: 'text', stage: 'plan', required: true },
      { key: 'count', kind: 'number', stage: 'report', required: true },
      { key: 'more', kind: 'text', stage: 'report' },
    ],
  };
  const asked = (raw: object, server?: string) => {
    const finding = server ? { key: server, text: '' } : undefined;
    const asks = tickAsks(
      own,
      { place: 'ونک' },
      {
        raw: { place: 'ونک', ...raw },
        touched: new Set(Object.keys(raw)),
        server: finding,
      },
    );
    return [asks.fields.map(({ key }) => key).join(), asks.isComplete, asks.values];
  };
  expect(asked({})).toEqual(['count', false, {}]);
  expect(asked({ count: 'x' })).toEqual(['count', false, {}]);
  expect(asked({ count: '۳' })).toEqual(['count', true, { count: 3 }]);
  expect(asked({ count: '۳' }, 'place')).toEqual(['place,count', true, { count: 3 }]);
  expect(asked({ count: '۳', place: 'تجریش' })).toEqual(['place,count', true, { count: 3, place: 'تجریش' }]);
});
