import { clean, fromAddress, isOn, quickFilters } from './filter';
import type { VisitsFilter } from './types';

const SATURDAY = '2026-05-02';

test('the address fills what it may, with single texts', () => {
  expect(
    fromAddress({ rep: '12', valid: '0', from: '', product: ['a', 'b'], manager: '3', id: '4' }),
  ).toEqual({
    rep: '12',
    valid: '0',
  });
  expect(clean({ rep: 0, line: '', to: null, source: undefined })).toEqual({ rep: 0 });
});

test.each<[string, VisitsFilter, string[]]>([
  ['today', { from: SATURDAY, to: SATURDAY }, ['امروز']],
  ['this week, which begins today', { from: SATURDAY }, ['این هفته']],
  ['days that no chip stands for', { from: SATURDAY, to: '2026-05-03' }, []],
  ['more than a chip asks for', { valid: '0', review: 'pending', rep: '3' }, ['منتظر تأیید', 'نامعتبر']],
])('chips for %s', (_, filter, expected) => {
  const on = quickFilters(SATURDAY).filter((quick) => isOn(quick, filter));
  expect(on.map(({ label }) => label)).toEqual(expected);
});
