import { offlineLine } from './offlineLine';

test.each([
  ['2026-05-02 10:02:59', null],
  ['2026-05-02 10:03:05', 'ثبت روی گوشی بدون اینترنت ۱۴۰۵/۰۲/۱۲ ۱۰:۰۰؛ رسیده ۱۴۰۵/۰۲/۱۲ ۱۰:۰۳'],
])('recorded at 10:00:40, received at %s', (created_at, line) => {
  expect(offlineLine({ recorded_at: '2026-05-02T10:00:40', created_at })).toBe(line);
});
