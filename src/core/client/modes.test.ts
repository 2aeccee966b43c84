import { type Account, accountOf } from './account';
import { effectiveMode, effectiveUser, itemMode } from './modes';

const account = (part: Partial<Account>): Account => ({ id: '7', name: 'مریم رضایی', role: 'rep', ...part });
const rep = account({});
const manager = account({ role: 'manager' });
const both = account({ role: 'manager', field_work: true });
const admin = account({ role: 'admin', field_work: true });

test('only a manager with field work is ever in rep mode', () => {
  expect([rep, manager, admin, null].map((one) => effectiveMode(one, 'rep'))).toEqual(
    Array(4).fill('manager'),
  );
  expect(effectiveMode(both, 'rep')).toBe('rep');
  const shown = effectiveUser(both, 'rep');
  expect(shown).toEqual({ ...both, role: 'rep', real_role: 'manager' });
  expect(accountOf(shown as Account)).toEqual(both);
  expect(effectiveMode(shown, 'rep')).toBe('rep');
  expect(itemMode({})).toBe('manager');
});
