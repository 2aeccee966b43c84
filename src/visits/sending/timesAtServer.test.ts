import { compareClocks } from '@/core/client/clockAhead';
import { dayText, localStampSeconds } from '@/core/format';
import { timesAtServer } from './timesAtServer';

const MINUTE = 60_000;
const now = new Date('2026-06-05T10:00:00').getTime();

/** That many minutes from now, as the company's clocks show it. */
const stamp = (minutes: number | null) => {
  if (minutes === null) return null;
  const at = new Date(now + minutes * MINUTE);
  return `${dayText(at.getFullYear(), at.getMonth() + 1, at.getDate())}T${at.toTimeString().slice(0, 8)}`;
};

/** The phone's clock is ahead by so many minutes, and the server says so. */
function hear(ahead: number) {
  jest.useFakeTimers({ now: now + ahead * MINUTE });
  compareClocks(Date.now(), Date.now(), new Headers({ date: new Date(now).toUTCString() }));
}

/** In minutes from now, by the phone's clock: the server's time wasn't known at the save. */
test.each([
  ['a right clock', 0, -60, -70, [-60, -70]],
  ['a right clock, saved just now', 0, -1, -10, [null, -10]],
  ['a clock that was ahead, and is right by now', 0, 500, 490, [null, null]],
  ['a clock that is still ahead', 600, 540, 530, [-60, -70]],
  ['a clock that is an hour ahead, and a visit that waited for longer', 60, -60, -70, [-120, -130]],
  ['a clock that is still ahead, and a position with the satellites’ time', 600, 540, -70, [-60, -70]],
  ['a clock that is still ahead, saved just now', 600, 600, 590, [null, -10]],
  ['a clock that was put ahead after the save', 600, -60, -70, [-60, -70]],
  ['a clock turned back for summer time', -60, -120, -130, [-60, -70]],
  ['one turned back, and a position with the satellites’ time', -60, -120, -70, [-60, -70]],
  ['a clock that was turned back after the save', -60, -30, -40, [-30, -40]],
])('%s', (_, ahead, recorded, fixed, expected) => {
  hear(ahead);
  const { recorded_at, fix_at } = timesAtServer({ recorded_at: stamp(recorded), fix_at: stamp(fixed) });
  expect([recorded_at, fix_at]).toEqual(expected.map(stamp));
});

test.each([600, 0, -60])(
  'what was written while the server’s time was known stays, with a clock %s minutes ahead since',
  (ahead) => {
    hear(-600);
    const written = { recorded_at: localStampSeconds(Date.now() - 90 * MINUTE), fix_at: stamp(-100) };
    expect(written.recorded_at).toBe(stamp(-90));
    hear(ahead);
    expect(timesAtServer(written, { isServerTime: true })).toEqual(written);
  },
);

test.each([60, -60])(
  'a clock that was set by %s minutes just before the save makes no visit older',
  (set) => {
    hear(-set);
    jest.setSystemTime(now);
    const saved = { recorded_at: localStampSeconds(now), fix_at: null };
    hear(0);
    expect(timesAtServer(saved, { isServerTime: true, savedAt: now })).toEqual({
      recorded_at: null,
      fix_at: null,
    });
  },
);

test('neither a slow answer nor one from a cache makes a right clock wrong', () => {
  hear(0);
  const old = (minutes: number) => new Date(now - minutes * MINUTE).toUTCString();
  compareClocks(now, now, new Headers({ date: old(60), age: '3600' }));
  // the phone was put away meanwhile
  compareClocks(now - 60 * MINUTE, now, new Headers({ date: old(59) }));
  expect(localStampSeconds(Date.now())).toBe(stamp(0));
});
