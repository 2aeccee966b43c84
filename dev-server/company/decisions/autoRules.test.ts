import { makeLines, makePeople, type Person } from '../people/people';
import { modeFor, type StoredRule } from './autoRules';

const people = makePeople(makeLines());
const rep = people.find(({ username }) => username === 'rep') as Person;
const stamp = { key: 'late', by: '101', at: '2026-01-01T10:00:00' };
const company = { ...stamp, scope: 'company', scope_id: 'company' } as const;
const line = { ...stamp, scope: 'line', scope_id: '1' } as const;

test.each<[string, StoredRule[], string]>([
  ['nothing is set', [], 'manager'],
  ['the company has set it', [{ ...company, value: 'auto' }], 'auto'],
  [
    'the line is stricter',
    [
      { ...company, value: 'auto' },
      { ...line, value: 'notice' },
    ],
    'notice',
  ],
  [
    'it is another line',
    [
      { ...company, value: 'auto' },
      { ...line, scope_id: '2', value: 'manager' },
    ],
    'auto',
  ],
  [
    'it is locked above',
    [
      { ...company, value: 'auto', locked: true },
      { ...line, value: 'manager' },
    ],
    'auto',
  ],
  ['it is locked there', [{ ...line, value: 'notice', locked: true }], 'notice'],
])('where %s', (_, autoRules, mode) => expect(modeFor({ autoRules, people }, rep, 'late')).toBe(mode));
