import { dayFace } from './dayFace';

const TODAY = '2026-10-06'; // a Tuesday
const PAST = '2026-10-05';
const MONDAY = '2026-10-12';
const THURSDAY = '2026-10-08';

test.each([
  [null, MONDAY, false, '— missing'],
  [null, TODAY, false, '— missing'],
  [undefined, THURSDAY, false, ''],
  [null, PAST, false, ''],
  [null, MONDAY, true, 'تعطیل off'],
  [{ planned: 0, visits: 0 }, PAST, true, 'تعطیل off'],
  [{ visits: 1 }, PAST, true, ' plan ۱+'],
  [{ leave: true, visits: 2 }, PAST, true, 'مرخصی leave'],
  [{ planned: 2, done: 1 }, TODAY, false, '۳ plan'],
  [{ planned: 0, done: 0 }, MONDAY, false, ''],
  [{ done: 3, missed: 1, visits: 3 }, PAST, false, '۳/۴ fair'],
  [{ done: 2, missed: 1 }, PAST, false, '۲/۳ fair'],
  [{ done: 1, missed: 1 }, PAST, false, '۱/۲ poor'],
  [{ done: 2, missed: null, visits: 3 }, PAST, false, '۲/۲ good ۱+'],
])('%j on %s, holiday %s: %s', (cell, day, isOff, expected) => {
  const face = dayFace(cell, day, TODAY, isOff);
  expect(face ? [face.text, face.tone, face.extra].filter((part) => part !== undefined).join(' ') : '').toBe(
    expected,
  );
});
