import type { FieldDef, TypeSpec, Values } from '../definitions';
import { type Inputs, rawValues } from '../fields';
import { holdAsks, reportValues } from './holdAsks';
import { rowsWith } from './useAttendance';

jest.mock('../definitions/keeper', () => ({}));

const fields: FieldDef[] = [
  { key: 'name', kind: 'text', stage: 'plan', required: true },
  { key: 'topic', kind: 'text', required: true },
  { key: 'cost', kind: 'money' },
  { key: 'spoke', kind: 'yes_no', stage: 'report', required: true },
  {
    key: 'speaker',
    kind: 'text',
    stage: 'report',
    required: true,
    show_if: { field: 'spoke', op: '=', value: true },
  },
  { key: 'count', kind: 'number', stage: 'report', max: 500 },
  { key: 'result', kind: 'long_text', fixed: true },
];
const spec: TypeSpec = { fields, steps: [] };

function asks(stored: Values, changes: Inputs = {}, more: { refused?: string; result?: string } = {}) {
  const touched = new Set(Object.keys(changes));
  const asked = holdAsks(spec, stored, { raw: { ...rawValues(spec, stored), ...changes }, touched, ...more });
  return { ...asked, keys: asked.fields.map(({ key }) => key).join(' ') };
}

test.each<[string, Values, Inputs, string, boolean, Values]>([
  ['the report, and what the plan left open', {}, {}, 'topic spoke count', false, {}],
  [
    'what was filled in here stays',
    {},
    { topic: 'قلب', spoke: false },
    'topic spoke count',
    true,
    { topic: 'قلب', spoke: false },
  ],
  [
    'an answer asks for more',
    { topic: 'قلب' },
    { spoke: true },
    'spoke speaker count',
    false,
    { spoke: true },
  ],
  [
    'what an answer has hidden isn’t sent',
    { topic: 'قلب' },
    { spoke: false, speaker: 'نوری' },
    'spoke count',
    true,
    { spoke: false },
  ],
  [
    'what somebody else filled in is shown, not sent',
    { topic: 'قلب', spoke: false, count: 40 },
    {},
    'spoke count',
    true,
    {},
  ],
  [
    'an emptied value is cleared',
    { topic: 'قلب', spoke: false, count: 40 },
    { count: undefined },
    'spoke count',
    true,
    { count: null },
  ],
  [
    'a number that can’t be',
    { topic: 'قلب', spoke: false },
    { count: '900' },
    'spoke count',
    false,
    { count: null },
  ],
])('%s', (_, stored, changes, keys, isComplete, values) => {
  const asked = asks(stored, changes);
  expect(asked).toMatchObject({ keys, isComplete });
  if (isComplete) expect(asked.values).toEqual(values);
});

test('a report begins with its defaults, and one that was emptied stays empty', () => {
  const own: FieldDef[] = [
    { key: 'topic', kind: 'text', default: 'قلب' },
    { key: 'place', kind: 'text', stage: 'report', default: 'سالن' },
    { key: 'cost', kind: 'money', stage: 'report', default: 50, required: true },
  ];
  const asked = (stored: Values, changes: Inputs = {}, onlyMissing = false) => {
    const raw = {
      ...rawValues({ fields: own }, reportValues({ fields: own, steps: [] }, stored)),
      ...changes,
    };
    const touched = new Set(Object.keys(changes));
    return holdAsks({ fields: own, steps: [] }, stored, { raw, touched, onlyMissing }).values;
  };
  expect(asked({})).toEqual({ place: 'سالن', cost: 50 });
  expect(asked({ place: 'تالار' }, { cost: '7' })).toEqual({ cost: 70 });
  expect(asked({}, { place: undefined })).toEqual({ cost: 50 });
  // what isn't asked begins with nothing
  expect(asked({}, {}, true)).toEqual({ cost: 50 });
});

test('a default answers conditions only where its field is asked', () => {
  const own: FieldDef[] = [
    { key: 'full', kind: 'yes_no', stage: 'report', default: true },
    {
      key: 'lack',
      kind: 'text',
      stage: 'report',
      required: true,
      show_if: { field: 'full', op: '≠', value: true },
    },
  ];
  const spec: TypeSpec = { fields: own, steps: [] };
  const asked = (onlyMissing: boolean) =>
    holdAsks(
      spec,
      {},
      {
        raw: rawValues(spec, reportValues(spec, {})),
        touched: new Set(),
        onlyMissing,
      },
    ).fields.map(({ key }) => key);
  expect(asked(false)).toEqual(['full']);
  expect(asked(true)).toEqual(['lack']);
});

test('a field that the server refused is asked again, whenever it was asked first', () => {
  const stored = { name: 'همایش', topic: 'قلب', spoke: false };
  expect(asks(stored, {}, { refused: 'name' }).keys).toBe('name spoke count');
  // its change answers the refusal, and it stays to be typed in
  expect(asks(stored, { name: 'همایش شیراز' })).toMatchObject({
    keys: 'name spoke count',
    values: { name: 'همایش شیراز' },
  });
});

test('who is invited while marks are being set is asked for too', () => {
  const rows = ['doctor:1', 'doctor:2'].map((customer, at) => ({ id: at, customer, cat: 'invited' }));
  const guest = { id: 'doctor:3', label: '', cat: 'other', mark: 'came' } as const;
  const noted = { marks: { 'doctor:1': 'stayed' }, added: [guest] } as const;
  const marks = (customers: string[]) =>
    rowsWith(
      { rows: [...rows, ...customers.map((customer) => ({ id: 9, customer, cat: 'invited' }))] },
      noted,
    ).map(({ id, cat, mark }) => [id, cat, mark]);
  const invited = [
    ['doctor:1', 'invited', 'stayed'],
    ['doctor:2', 'invited', null],
  ];
  expect(marks([])).toEqual([...invited, ['doctor:3', 'other', 'came']]);
  expect(marks(['doctor:3'])).toEqual([...invited, ['doctor:3', 'invited', null]]);
});
