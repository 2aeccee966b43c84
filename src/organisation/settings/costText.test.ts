import { costText } from './costText';

test.each([
  [0, '۰'],
  [null, '۰'],
  [12.5, '۱۲٫۵۰'],
  [1, '۱٫۰۰'],
  [0.5, '۰٫۵'],
  [0.3141592, '۰٫۳۱۴۲'],
  [0.000001, '۰٫۰۰۰۰۰۱'],
  [0.0000004, '۰٫۰۰۰۰۰۰۴'],
])('%s dollars', (cost, text) => {
  expect(costText(cost)).toBe(text);
});
