import { fromOutside } from './fromOutside';

test.each([
  ['zelvan://rep/new?record=1&customer=doctor:5', 'zelvan://rep/new?customer=doctor:5'],
  ['zelvan:///chat?q=%D8%B3%D9%84%D8%A7%D9%85', 'zelvan:///chat'],
  ['/chat?%71=hello&topic=plan#end', '/chat?topic=plan#end'],
  ['/visits?rep=3&from=2025-01-01', '/visits?rep=3&from=2025-01-01'],
  ['/visit/17?eval=1&q', '/visit/17?eval=1'],
  ['zelvan://', 'zelvan://'],
])('%s', (address, opened) => {
  expect(fromOutside(address)).toBe(opened);
});
