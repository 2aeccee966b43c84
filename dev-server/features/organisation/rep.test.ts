/*
 * Checks that the app's form for a rep and the server's way of saving it agree. A record goes into
 * the form, comes out as a change, passes the server's schema, is applied to the person and is
 * read back. All tests work on one company and leave their changes in it.
 */
import type { RepRecord } from '@/organisation/rep/RepRecord';
import { changeOf, errorsOf, formOf, newUsername, type RepForm } from '@/organisation/rep/repForm';
import { makeCompany } from '../../company/makeCompany';
import { teamOf } from '../../company/people/people';
import { change, recordOf, repChange } from './rep';

const company = makeCompany();
const admin = company.people.find(({ role }) => role === 'admin');
if (!admin) throw new Error('nobody leads all');
const reps = teamOf(company, { person: admin, asRep: false });
/**
 * An unknown username falls back to the admin instead of failing.
 */
const by = (username: string) => reps.find((one) => one.username === username) ?? admin;

/** What the app sends for these changes, as the server writes it down. */
function save(username: string, typed: Partial<RepForm>): RepRecord {
  const person = by(username);
  const before = recordOf(company, person);
  const body = repChange.parse(changeOf(before, { ...formOf(before), ...typed }));
  change(person, body, company.lines.find(({ name }) => name === body.line) ?? null);
  return recordOf(company, person);
}

test('a rep who is opened and saved as he is stays exactly so', () => {
  // Keeps the loop below from passing merely because there are few reps or none.
  expect(reps.length).toBeGreaterThan(20);
  for (const { username } of reps) {
    const before = recordOf(company, by(username));
    expect(errorsOf(before, formOf(before))).toEqual({});
    expect(newUsername(before, formOf(before))).toBeNull();
    expect(save(username, {})).toEqual(before);
  }
});

test('a capacity is the rep’s own only once somebody says so', () => {
  const line = by('rep18').line;
  if (line) line.t_visits = 95;
  // Changing another field must not turn the line's 95 into a capacity of his own.
  expect(save('rep18', { t_nf: '۹' })).toMatchObject({ t_visits: 95, t_own: false, t_nf: 9 });
  if (line) line.t_visits = 100;
  // Typing exactly the line's number still leaves it the line's; 80 differs and becomes his own.
  // Each step builds on the one before.
  expect(save('rep18', { t_visits: '۱۰۰' })).toMatchObject({ t_visits: 100, t_own: false });
  expect(save('rep18', { t_visits: '۸۰' })).toMatchObject({ t_visits: 80, t_own: true });
  expect(save('rep18', { own: false })).toMatchObject({ t_visits: 100, t_own: false });
  expect(save('rep18', { own: true })).toMatchObject({ t_visits: 100, t_own: true });
});
