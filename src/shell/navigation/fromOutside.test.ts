import { addressIn } from '@/core/navigation';
import { fromOutside, pageOfLink } from './fromOutside';

test.each([
  ['/chat?%71=hello&topic=plan#end', '/chat?topic=plan#end'],
  ['/visits?rep=3&from=2025-01-01', '/visits?rep=3&from=2025-01-01'],
  ['/visit/17?eval=1&q', '/visit/17?eval=1'],
  ['https://zelvan.test/rep/customers?q=rad&target=0', 'https://zelvan.test/rep/customers?q=rad&target=0'],
])('in the browser, %s', (address, opened) => {
  expect(fromOutside(address)).toBe(opened);
});

const nested = (link: string) => `zelvan://expo-development-client/?url=${encodeURIComponent(link)}`;

test.each([
  ['zelvan://rep/new?record=1&customer=doctor:5', '/rep/new?customer=doctor:5'],
  ['zelvan:///chat?q=%D8%B3%D9%84%D8%A7%D9%85', '/chat'],
  ['zelvan://chat?about=x%26q%3Dhello', '/chat?about=x'],
  ['zelvan://chat?about=x%2526q%253Dhello', '/chat?about=x'],
  ['zelvan://chat?%2571=hello', '/chat'],
  [nested('zelvan://chat?q=hello'), '/chat'],
  [nested('zelvan://chat?about=x%26q%3Dhello'), '/chat?about=x'],
  ['zelvan://', '/'],
])('on the phone, %s', (link, opened) => {
  const page = pageOfLink(link);
  expect(page).toBe(opened);
  // the router reads it once more
  expect(`/${addressIn(page)}`).toBe(opened);
});
