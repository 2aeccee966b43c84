import { changeText } from './changeText';

test.each([
  [{ now: 12, prev: 10 }, '▲ ۲۰٪ از دوره قبل', true],
  [{ now: 12, prev: 10, lower: true }, '▲ ۲۰٪ از دوره قبل', false],
  [{ now: 8, prev: 10 }, '▼ ۲۰٪ از دوره قبل', false],
  [{ now: 8, prev: 10, lower: true }, '▼ ۲۰٪ از دوره قبل', true],
  [{ now: 5, prev: 0 }, '▲ ۵ از دوره قبل', true],
  [{ now: 0.82, prev: 0.78, pct: true }, '▲ ۴ واحد درصد از دوره قبل', true],
  [{ now: 0.783, prev: 0.78, pct: true }, '▲ ۰ واحد درصد از دوره قبل', true],
  [{ now: 10, prev: 10 }, 'بدون تغییر از دوره قبل', undefined],
  [{ now: 10 }, 'بدون تغییر از دوره قبل', undefined],
  [{ now: 10, prev: null }, 'بدون تغییر از دوره قبل', undefined],
  [{ now: null, prev: 10 }, 'بدون تغییر از دوره قبل', undefined],
])('%j', (change, text, good) => {
  expect(changeText(change)).toEqual({ text, good });
});
