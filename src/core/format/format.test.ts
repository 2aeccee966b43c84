import {
  addDays,
  ago,
  chartDay,
  comparePersian,
  daysBetween,
  dayText,
  en,
  fa,
  g2j,
  hm,
  isoDay,
  isoToDate,
  j2g,
  jdate,
  jmonthDays,
  localStamp,
  localStampSeconds,
  minutes,
  money,
  num,
  pct,
  rankStr,
  reactionText,
  satIndex,
  shownValue,
} from '.';

// The platform's own Persian calendar is the outside truth.
const platform = new Intl.DateTimeFormat('en-u-ca-persian-nu-latn', {
  timeZone: 'UTC',
  year: 'numeric',
  month: 'numeric',
  day: 'numeric',
});

test('every day of two centuries agrees with the platform, there and back', () => {
  for (let day = '1921-03-21'; day < '2122-03-20'; day = addDays(day, 1)) {
    const [year, month, date] = [Number(day.slice(0, 4)), Number(day.slice(5, 7)), Number(day.slice(8))];
    const jalali = g2j(year, month, date);
    const parts = Object.fromEntries(
      platform.formatToParts(Date.UTC(year, month - 1, date)).map((part) => [part.type, part.value]),
    );
    const told = [Number(parts.relatedYear ?? parts.year), Number(parts.month), Number(parts.day)];
    if (String(jalali) !== String(told) || dayText(...j2g(...jalali)) !== day)
      throw new Error(`${day}: ${jalali}, the platform says ${told}`);
  }
});

test('days', () => {
  expect(addDays('2025-12-31', 1)).toBe('2026-01-01');
  expect(addDays('2025-03-01T23:59', -1)).toBe('2025-02-28');
  expect(daysBetween('2022-03-21', '2022-03-23')).toBe(2); // Tehran's clocks changed in between
  expect(['2025-09-27', '2025-10-03', '1969-12-27'].map(satIndex)).toEqual([0, 6, 0]);
  expect([jmonthDays(1403, 12), jmonthDays(1404, 12), jmonthDays(1404, 6), jmonthDays(1404, 7)]).toEqual([
    30, 29, 31, 30,
  ]);
});

// Phones with an old table of time zones have a summer time every year, as the newest has it until 2021.
test('stamps follow the company’s clocks on a phone that has a summer time', () => {
  const noon = new Date('2021-07-05T08:30:00Z');
  expect(noon.getHours()).toBe(13);
  expect(localStampSeconds(noon)).toBe('2021-07-05T12:00:00');
  expect(isoToDate('2021-07-05T12:00')).toEqual(noon);
  const lateEvening = Date.parse('2021-07-05T20:15:00Z');
  expect([isoDay(lateEvening), localStamp(lateEvening)]).toEqual(['2021-07-05', '2021-07-05T23:45']);
  expect(isoToDate('2021-07-06').toISOString()).toBe('2021-07-05T20:30:00.000Z');
});

test.each([
  [fa(null), ''],
  [fa(0), '۰'],
  [fa(3.5), '۳٫۵'],
  [fa('نسخه 1.2'), 'نسخه ۱٫۲'],
  [fa('1.2.3'), '۱٫۲٫۳'],
  [fa(-7), '-۷'],
  [
    [1200, '1200', '3.5', '۷ از ۹', 'D3', '2/3'].map(shownValue).join(' | '),
    '۱٬۲۰۰ | ۱۲۰۰ | ۳٫۵ | ۷ از ۹ | D3 | 2/3',
  ],
  [en('۱۲٣:4'), '123:4'],
  [num(9876543.4), '۹٬۸۷۶٬۵۴۳'],
  [num(null), '۰'],
  [num('1500' as never), '۱٬۵۰۰'],
  [num(-1500), '-۱٬۵۰۰'],
  [num(-0.4), '۰'],
  [num(2.5), '۳'],
  [num(-2.5), '-۲'],
  [pct(0.256), '۲۶٪'],
  [pct(12.5), '۱۲۵۰٪'],
  [pct(-0.05), '-۵٪'],
  [money(9876540), '۹۸۷٬۶۵۴ تومان'],
  [money(9), '۰ تومان'],
  [money(-15), '-۲ تومان'],
  [jdate('2025-09-27'), '۱۴۰۴/۰۷/۰۵'],
  [jdate('2025-03-20T08:00', true), 'پنج‌شنبه ۳۰ اسفند'],
  [jdate(''), ''],
  [chartDay('07/05'), '۵ مهر'],
  [chartDay('۱۲/۳۱'), '۳۱ اسفند'],
  [chartDay('7/5'), '۷/۵'],
  [chartDay('13/01'), '۱۳/۰۱'],
  [ago('2025-09-27', '2025-09-27'), 'امروز'],
  [ago('2025-09-26T10:00', '2025-09-27'), 'دیروز'],
  [ago('2025-08-28', '2025-09-27'), '۳۰ روز پیش'],
  [ago('2025-09-28', '2025-09-27'), 'امروز'],
  [hm('2025-09-27T09:30:00'), '۰۹:۳۰'],
  [hm('2025-09-27 14:05'), '۱۴:۰۵'],
  [hm('08:15:00'), '۰۸:۱۵'],
  [minutes(1500), '۲۵:۰۰'],
  [rankStr({ rank: 'A', ranks: { X: 'B', Y: 'KOL' } }), 'A | Y KOL | X B'],
  [rankStr({ ranks: { X: null, Y: 'B' } }), 'Y B'],
  [rankStr({}), ''],
  [reactionText({ reaction: 'مثبت', reactions: { X: 'خنثی', Y: 'خنثی' } }), 'مثبت'],
  [reactionText({ reactions: { X: 'مثبت', Y: 'منفی', Z: '' } }), 'X: مثبت؛ Y: منفی'],
  [reactionText({ reactions: ['مثبت'] }), null],
])('%s', (shown, expected) => {
  expect(shown).toBe(expected);
});

test('names sort as a Persian reader expects', () => {
  expect(['یزدی', 'پارسا', 'گلی', 'آذر', 'تهرانی'].sort(comparePersian)).toEqual([
    'آذر',
    'پارسا',
    'تهرانی',
    'گلی',
    'یزدی',
  ]);
});
