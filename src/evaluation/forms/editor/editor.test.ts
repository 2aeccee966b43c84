import { readPoints } from '@/core/controls';
import type { EvalForm, EvalFormsPage } from '@/evaluation/EvalForm';
import { scoreOf } from '@/evaluation/scores';
import {
  addCriterion,
  addDim,
  addLevel,
  equalize,
  moveDim,
  removeCriterion,
  removeLevel,
  setCriterion,
  setDim,
  setLevel,
} from './edits';
import type { FormDraft } from './FormDraft';
import { formBody, previewOf } from './formBody';
import { problemsOf } from './problemsOf';
import { firstFree, startDraft } from './startDraft';

const form = {
  code: 'doctor',
  version: 4,
  title: 'فرم همراهی',
  line: null,
  ctype: 'doctor',
  spec: {
    dims: [
      { key: 'd1', label: 'فروش', weight: 60, criteria: [{ key: 'c2', label: 'کشف نیاز' }] },
      { key: 'd3', label: 'دانش', weight: 40, criteria: [{ key: 'c4', label: 'دقت' }] },
    ],
    levels: [
      [0, 'پایین'],
      [70, 'بالا'],
    ],
  },
} as unknown as EvalForm;
const page = {
  forms: [form],
  default_spec: form.spec,
  ctypes: { doctor: 'پزشک', pharmacy: 'داروخانه' },
  lines: ['CNS'],
} as unknown as EvalFormsPage;
const draft = startDraft(page, form);
const [sales, knowledge] = draft.dims.map(({ id }) => id) as [string, string];

const edited = (...edits: ((draft: FormDraft) => FormDraft)[]) =>
  edits.reduce((before, edit) => edit(before), draft);
const criterionOf = ({ dims }: FormDraft, at: number) => dims[0]?.criteria[at]?.id ?? '';

test('a typed weight has digits of any kind and at most one decimal mark', () => {
  const read = (text: string) => readPoints(text);
  expect([' ۲۵٫۵ ', '25,5', '٢٥.٥', '25.', '.5'].map(read)).toEqual([25.5, 25.5, 25.5, 25, 0.5]);
  expect(['', '.', '1e2', '0x50', '-5', '1.2.3', 'بیست'].map(read)).toEqual(Array(7).fill(null));
});

test('equal weights pass the check for every number of dimensions, and full scores are 100 points', () => {
  const last: string[] = [];
  for (let count = 1; count <= 10; count += 1) {
    const dims = Array.from({ length: count }, (_, at) => ({
      id: `n${at}`,
      label: `${at}`,
      weight: '',
      criteria: Array.from({ length: (at % 8) + 1 }, (_, n) => ({ id: `n${at}-${n}`, label: `${n}` })),
    }));
    const equal = equalize({ ...draft, dims });
    expect(problemsOf(equal)).toEqual([]);
    const { spec } = previewOf(equal, '');
    const keys = spec.dims.flatMap(({ criteria }) => criteria.map(({ key }) => key));
    expect(scoreOf(spec, Object.fromEntries(keys.map((key) => [key, 5]))).total).toBe(100);
    last.push(equal.dims.at(-1)?.weight ?? '');
  }
  expect(last).toEqual(['100', '50', '33.34', '25', '20', '16.7', '14.32', '12.5', '11.12', '10']);
});

test.each<[string, ((draft: FormDraft) => FormDraft)[], string[]]>([
  [
    'a weight of 50.01 beside 50',
    [setDim(sales, { weight: '50' }), setDim(knowledge, { weight: '50.01' })],
    [],
  ],
  [
    'no name, no weight and no criterion',
    [addDim],
    ['بعد ۳ نام ندارد.', 'وزن بعد ۳ باید بیشتر از ۰ و تا ۱۰۰ باشد.', 'بعد ۳ باید ۱ تا ۸ معیار داشته باشد.'],
  ],
  [
    'a weight that is too large',
    [setDim(sales, { weight: '120' })],
    ['وزن بعد «فروش» باید بیشتر از ۰ و تا ۱۰۰ باشد.', 'جمع وزن‌ها باید ۱۰۰ باشد (اکنون ۱۶۰).'],
  ],
  [
    'a new level, which stands above the lowest',
    [addLevel],
    ['سطح ۲ نام ندارد.', 'حد سطح ۲ باید بیشتر از ۰ و تا ۱۰۰ باشد.'],
  ],
  [
    'a level as high as the one above it',
    [addLevel, (now) => setLevel(now.levels[1]?.id ?? '', { floor: '۷۰', label: 'میانه' })(now)],
    ['حد سطح‌ها باید از بالا به پایین کم شود.'],
  ],
  ['one level', [removeLevel(draft.levels[0]?.id ?? '')], ['فرم باید ۲ تا ۶ سطح عملکرد داشته باشد.']],
])('what keeps a form from being saved: %s', (_, edits, problems) => {
  expect(problemsOf(edited(...edits))).toEqual(problems);
});

test('thirds without the last hundredth are refused, with their sum', () => {
  const third = { weight: '33.33' };
  const form3 = edited(addDim, (now) => ({
    ...now,
    dims: now.dims.map((dim) => ({
      ...dim,
      ...third,
      label: 'بعد',
      criteria: [{ id: 'x', label: 'معیار' }],
    })),
  }));
  expect(problemsOf(form3)).toEqual(['جمع وزن‌ها باید ۱۰۰ باشد (اکنون ۹۹٫۹۹).']);
});

test('a save keeps known keys, leaves out empty rows, and gives the lowest level no floor', () => {
  const now = edited(
    addCriterion(sales),
    addCriterion(sales),
    (one) => setCriterion(sales, criterionOf(one, 2), ' گرفتن تعهد ')(one),
    (one) => removeCriterion(sales, criterionOf(one, 0))(one),
    moveDim(knowledge, -1),
  );
  expect(formBody(now)).toEqual({
    code: 'doctor',
    title: 'فرم همراهی',
    line: '',
    ctype: 'doctor',
    spec: {
      dims: [
        { key: 'd3', label: 'دانش', weight: 40, criteria: [{ key: 'c4', label: 'دقت' }] },
        { key: 'd1', label: 'فروش', weight: 60, criteria: [{ label: 'گرفتن تعهد' }] },
      ],
      levels: [
        [70, 'بالا'],
        [0, 'پایین'],
      ],
    },
  });
});

test('a new form is for the first customers without one, and its rows are its own', () => {
  expect(startDraft(page)).toMatchObject({ code: '', version: 0, title: '', ctype: 'doctor', line: 'CNS' });
  expect(JSON.stringify(formBody(startDraft(page)))).not.toContain('"key"');
  const all = ['doctor|', 'doctor|CNS', 'pharmacy|', 'pharmacy|CNS'].map((one) => {
    const [ctype, line] = one.split('|');
    return { ...form, ctype, line } as EvalForm;
  });
  expect(firstFree({ ...page, forms: all })).toEqual({ ctype: 'doctor', line: 'CNS' });
});
