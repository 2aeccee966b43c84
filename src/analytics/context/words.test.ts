import { deltaWords, fmt, valueParts } from './words';

test.each([
  ['pct', 0.456, '۴۶٪', undefined],
  ['pct', null, '—', undefined],
  ['score', 72.25, '۷۲٫۳', 'از ۱۰۰'],
  ['rate', 5, '۵', undefined],
  ['rial', 1_000_000, '۱ میلیون', 'ریال'],
  ['count', 1000.4, '۱٬۰۰۰', undefined],
  [undefined, Number.POSITIVE_INFINITY, '—', undefined],
])('a figure in "%s": %s is %s', (unit, value, text, word) => {
  expect(valueParts(unit, value)).toEqual(word ? [text, word] : [text]);
  // only amounts carry their word in one text
  expect(fmt(unit, value)).toBe(unit === 'rial' ? `${text} ${word}` : text);
});

test.each([
  [{ unit: 'count', delta: 0.004, good: 'up' }, 'بدون تغییر از ماه قبل', 'neutral'],
  [{ unit: 'count', delta: 0.254, good: 'up' }, '▲ ۲۵٪ از ماه قبل', 'good'],
  [{ unit: 'count', delta: 0.254, good: 'down' }, '▲ ۲۵٪ از ماه قبل', 'bad'],
  [{ unit: 'pct', delta_kind: 'pp', delta: -0.12, good: 'up' }, '▼ ۱۲ واحد درصد از ماه قبل', 'bad'],
  [{ unit: 'pct', delta_kind: 'pp', delta: -0.12, good: 'down' }, '▼ ۱۲ واحد درصد از ماه قبل', 'good'],
  [{ unit: 'score', delta_kind: 'pp', delta: 3.6, good: 'none' }, '▲ ۴ امتیاز از ماه قبل', 'neutral'],
] as const)('a change: %j is «%s», %s', (tile, text, tone) => {
  expect(deltaWords(tile, 'ماه قبل')).toMatchObject({ text, tone });
  expect(deltaWords({ ...tile, delta: null }, 'ماه قبل')).toBeUndefined();
});
