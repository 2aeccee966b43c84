/*
 * These tests pin down whose work somebody handles for approvals, first by their own position and
 * then through a delegation. People are made once and shared, so each case spreads its change over
 * a copy of the first delegation instead of altering it. The expected lists also fix the order of
 * the names.
 */
import { addDays, isoDay } from '@/core/format';
import { type Delegation, makeDelegations } from './delegations';
import { capsOf, makeLines, makePeople, type Person, teamOf } from './people';

const people = makePeople(makeLines());
const by = (username: string) => people.find((one) => one.username === username) as Person;
const team = (username: string, delegations: Delegation[], asRep = false) =>
  teamOf({ people, delegations }, { person: by(username), asRep }, 'approvals').map((one) => one.username);

test('managers lead their own reps, the reps of their lines, and their own field work', () => {
  expect(team('field', [])).toEqual(['rep6', 'rep7', 'rep8', 'rep9', 'field']);
  expect(team('field', [], true)).toEqual([]);
  expect(team('manager2', [])).toEqual(['rep4', 'rep5', 'rep10', 'rep11', 'rep12', 'rep14', 'rep16']);
  expect(team('manager', []).at(-1)).toBe('rep17');
  expect(team('manager3', [])).toEqual([]);
});

describe('what is handed over', () => {
  // The rows rest on this delegation going to rep2, covering approvals and running today:
  // unchanged, it gives three reps.
  const [usual] = makeDelegations(people) as [Delegation, ...Delegation[]];
  const today = isoDay();

  test.each<[string, Partial<Delegation>, string[]]>([
    ['holds for the chosen reps', {}, ['rep', 'rep3', 'rep4']],
    ['holds on its last day', { end: today }, ['rep', 'rep3', 'rep4']],
    ['ends', { end: addDays(today, -1) }, []],
    ['begins', { start: addDays(today, 1) }, []],
    ['is revoked', { revoked_at: `${today}T10:00:00` }, []],
    ['is one task, not another', { caps: ['team', 'coaching'] }, []],
    ['is no rep whom the grantor doesn’t lead', { grantor_id: by('field').id }, []],
  ])('%s', (_, change, reps) => {
    const delegations = [{ ...usual, ...change }];
    expect(team('rep2', delegations)).toEqual(reps);
    const viewer = { person: by('rep2'), asRep: false };
    // The count must match the list; with nothing handed over, approvals may be absent, hence the
    // zero.
    expect(capsOf({ people, delegations }, viewer).approvals ?? 0).toBe(reps.length);
  });

  test('to somebody of the team leaves out that person’s own work', () => {
    // With reps null, everyone the grantor leads is handed over, here rep6 to rep9, less rep6 as
    // the delegate.
    const change = { grantor_id: by('field').id, delegate_id: by('rep6').id, reps: null };
    expect(team('rep6', [{ ...usual, ...change }])).toEqual(['rep7', 'rep8', 'rep9']);
  });
});
