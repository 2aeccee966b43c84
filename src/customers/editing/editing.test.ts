import type { CustomerLine, ListHolder } from '../CustomerLine';
import { exampleDoctor } from '../example.fixture';
import {
  type EditForm,
  editableLines,
  holdersOf,
  isBadVisits,
  newEditForm,
  removeBody,
  resumed,
  saveBody,
} from './editForm';
import { gradeItems } from './gradeChoices';

const holder = (id: number, of: Partial<ListHolder> = {}): ListHolder => ({
  id,
  name: 'سارا احمدی',
  line: 'Cardio',
  area: null,
  active: true,
  target: true,
  team: true,
  can_remove: true,
  ...of,
});
const line = (name: string, of: Partial<CustomerLine> = {}): CustomerLine => ({
  line: name,
  label: name,
  editable: true,
  exception: null,
  by_grade: 3,
  products: [],
  line_products: [],
  scale: ['A+', 'A', 'B'],
  ...of,
});

const holders = [holder(5, { team: false, can_remove: false }), holder(6), holder(7, { target: false })];
const lines = [
  line('Cardio', { exception: 4 }),
  line('CNS'),
  line('Derma', { editable: false, exception: 40 }),
];
const doctor = exampleDoctor({ holders, lines }, { note: 'صبح‌ها' });
const begun = newEditForm(doctor);
const save = (typed: Partial<EditForm>, now = doctor) => saveBody(now, begun, { ...begun, ...typed });

const unchanged = { rep_id: 6, rank: '', freq: '', target: 0, note: 'صبح‌ها', remove_rep: '', add_rep: '' };
const nothing = { ...unchanged, lists: [], line_visits: {}, add_target: 1 };

test.each<[string, Partial<EditForm>, object]>([
  ['nothing', {}, {}],
  ['visits in other digits', { visits: { Cardio: ' 4 ', CNS: '' } }, {}],
  ['visits', { visits: { Cardio: '', CNS: '۲٫۵' } }, { line_visits: { Cardio: null, CNS: 2.5 } }],
  ['a target', { targets: { 6: false, 7: false } }, { lists: [{ rep_id: 6, target: 0, remove: false }] }],
  ['one more rep, without target', { add: 9, addTarget: false }, { add_rep: 9, add_target: 0 }],
  ['an emptied note', { note: '' }, { note: '' }],
])('a change of %s sends just that', (_, typed, sent) => {
  expect(save(typed)).toEqual({ ...nothing, ...sent });
});

test('what somebody else changed meanwhile stays', () => {
  const now = exampleDoctor(
    { holders: [holder(6, { target: false }), holder(8)], lines: [line('Cardio', { exception: 2 })] },
    { note: 'عصرها' },
  );
  expect(save({}, now)).toEqual({ ...nothing, note: 'عصرها' });
  expect(removeBody(now, 8)).toEqual({
    ...unchanged,
    note: 'عصرها',
    lists: [{ rep_id: 8, remove: true }],
  });
});

test('a form that the phone had ended goes on from its own last save, and follows colleagues elsewhere', () => {
  const typed = { ...begun, note: 'صبح‌ها، طبقه دوم', add: 9 };
  const form = { ...typed, note: 'طبقه سوم' };
  const now = exampleDoctor(
    { holders: [...holders, holder(9)], lines: [line('Cardio', { exception: 2 })] },
    { note: typed.note },
  );
  const left = { begun, form, sent: typed };
  expect(resumed(now, left)).toEqual({
    begun: newEditForm(now),
    form: { ...newEditForm(now), note: 'طبقه سوم' },
  });
  // the save didn't arrive, and a colleague has written something else: that is told as it is for any other form
  expect(resumed(exampleDoctor({ holders, lines }, { note: 'عصرها' }), left)).toEqual({ begun, form });
});

test('a pharmacy has no targets, and without details no line can be changed', () => {
  const pharmacy = exampleDoctor({ holders }, { ctype: 'pharmacy' });
  expect(saveBody(pharmacy, newEditForm(pharmacy), newEditForm(pharmacy)).add_target).toBeNull();
  expect(editableLines({ ...doctor, edit_details: false })).toEqual([]);
});

test('holders come from the list of reps where the server tells no more', () => {
  const reps = [{ id: 6, name: 'سارا احمدی' }];
  const list_reps = [...reps, { id: 7, name: 'پویا شریفی', line: 'CNS', active: 0 as const }];
  expect(holdersOf(exampleDoctor({ list_reps, reps }))).toEqual([
    holder(6, { line: null, target: null }),
    {
      ...holder(7),
      name: 'پویا شریفی',
      line: 'CNS',
      active: false,
      target: null,
      team: false,
      can_remove: false,
    },
  ]);
});

test('visits a month', () => {
  expect(['', ' ', '۰', '۳۱', '2.5', '۲٫۵'].filter(isBadVisits)).toEqual([]);
  const bad = ['۳۲', '-1', 'دو', '1,5'];
  expect(bad.filter(isBadVisits)).toEqual(bad);
});

test('of the chosen grades only the new ones are sent', () => {
  const products = [
    { product: 'کاردیوزل', grade: 'KOL' },
    { product: 'لیپیناب', grade: 'A' },
  ];
  const graded = line('Cardio', { products });
  expect(gradeItems(graded, { کاردیوزل: 'KOL', لیپیناب: 'A' })).toEqual([]);
  expect(gradeItems(graded, { کاردیوزل: 'A', لیپیناب: 'KOL', پرسیلا: 'B' })).toEqual([
    { product: 'کاردیوزل', grade: 'A', kol: false },
    { product: 'لیپیناب', grade: null, kol: true },
    { product: 'پرسیلا', grade: 'B', kol: null },
  ]);
});
