import type { RepRecord } from './RepRecord';
import { changeOf, errorsOf, formOf, isSaved, lineOptions, newUsername, type RepForm } from './repForm';

const rep: RepRecord = {
  id: 105,
  name: 'سارا احمدی',
  username: 'sara',
  active: true,
  line: 'Cardio',
  manager_id: 102,
  t_visits: 130,
  t_nf: 6,
  t_coverage: 0.85,
  t_double: 4,
};

const form = (of: RepRecord, typed: Partial<RepForm> = {}): RepForm => ({ ...formOf(of), ...typed });

test.each<[what: string, Partial<RepRecord>, Partial<RepForm>, wrong: string[]]>([
  ['as it is', {}, {}, []],
  ['a full coverage', {}, { t_coverage: '۱۰۰' }, []],
  ['more than that', {}, { t_coverage: '120' }, ['t_coverage']],
  ['an emptied number', {}, { t_visits: ' ', t_nf: '' }, ['t_visits', 't_nf']],
  ['a number that isn’t there', { t_visits: null }, {}, []],
  ['no number in its place', { t_visits: null }, { t_visits: 'صد' }, ['t_visits']],
  ['Arabic digits', {}, { t_visits: '٩٠' }, []],
  ['a short name and user name', {}, { name: 'س ', username: 'ab' }, ['name', 'username']],
  ['an old user name that no check would pass', { username: 'Sara.Ahmadi' }, {}, []],
  ['a manager, whose names stand elsewhere', { role: 'manager', name: '' }, {}, []],
])('%s', (_, record, typed, wrong) => {
  const one = { ...rep, ...record };
  expect(Object.keys(errorsOf(one, form(one, typed))).sort()).toEqual(wrong.sort());
});

test('only a name that was typed is asked about, and a manager’s never', () => {
  const old = { ...rep, username: 'Sara.Ahmadi' };
  expect(newUsername(old, form(old))).toBeNull();
  expect(changeOf(old, form(old, { area: 'کرج' }))).not.toHaveProperty('username');
  expect(newUsername(old, form(old, { username: ' Sara.ahmadi ' }))).toBe('sara.ahmadi');
  expect(newUsername(rep, form(rep))).toBeNull();
  const lead = { ...rep, role: 'manager', manager_id: null };
  const manager = changeOf(lead, form(lead));
  expect(manager).toMatchObject({ manager_id: '', active: 1 });
  expect(Object.keys(manager)).not.toEqual(expect.arrayContaining(['name']));
});

test('a change is known again after its answer was lost', () => {
  const moved = changeOf({ ...rep, t_own: false }, form(rep, { line: 'CNS' }));
  // the capacity is that of the new line
  expect(isSaved({ ...rep, line: 'CNS', t_visits: 90 }, moved)).toBe(true);
  expect(isSaved(rep, moved)).toBe(false);
  const own = changeOf(rep, form(rep, { t_visits: '140' }));
  expect(isSaved({ ...rep, t_own: true, t_visits: 140 }, own)).toBe(true);
  expect(isSaved({ ...rep, t_own: true }, own)).toBe(false);
});

test.each([130, '130'])('the line’s capacity, sent as %j, doesn’t become the rep’s own', (sent) => {
  const of = { ...rep, t_own: false, t_visits: sent as number };
  expect(changeOf(of, form(of))).toMatchObject({ own_target: false, t_visits: 130 });
});

test.each([
  ['an admin', true, ['Derma'], ['', 'Derma', 'Cardio']],
  ['who leads other lines alone', false, ['Derma'], ['Derma', 'Cardio']],
  ['who leads the line, written otherwise', false, ['cardio', 'CNS'], ['', 'cardio', 'CNS', 'Cardio']],
])('%s can choose', (_, admin, lines, offered) => {
  expect(lineOptions(rep, 'Cardio', lines, admin)).toEqual(offered);
});
