import { greeting } from './greeting';

test.each([
  ['فاطمه‌سادات میرمحمدصادقی اصفهانی', 'rep', 'سلام فاطمه‌سادات، چطور کمک کنم؟'],
  ['مهسا کیانی', 'admin', 'چطور کمک کنم؟'],
  [' ', 'manager', 'چطور کمک کنم؟'],
  [null, 'rep', 'چطور کمک کنم؟'],
] as const)('%s, %s', (name, role, text) => {
  expect(greeting({ name, role })).toBe(text);
});
