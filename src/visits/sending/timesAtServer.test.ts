import { compareClocks } from '@/core/client/clockAhead';
import { localStampSeconds } from '@/core/format';
import { timesAtServer } from './timesAtServer';

const MINUTE = 60_000;

/** In minutes by the server's clock, from now. */
test.each([
  ['a right clock', 0, -60, -70, [-60, -70]],
  ['a right clock, saved just now', 0, -1, -10, [null, -10]],
  ['a clock that was ahead, and is right by now', 0, 500, 490, [null, null]],
  ['a clock that is still ahead', 600, 540, 530, [-60, -70]],
  ['a clock that is still ahead, and a position with the satellites’ time', 600, 540, -70, [-60, -70]],
  ['a clock that is still ahead, saved just now', 600, 600, 590, [null, -10]],
  ['a clock that was put ahead after the save', 600, -60, -70, [-60, -70]],
])('%s', (_, ahead, recorded, fixed, expected) => {
  const server = new Date('2026-06-05T10:00:00').getTime();
  jest.useFakeTimers({ now: server + ahead * MINUTE });
  compareClocks(Date.now(), new Headers({ date: new Date(server).toUTCString() }));
  const stamp = (minutes: number | null) =>
    minutes === null ? null : localStampSeconds(server + minutes * MINUTE);
  const { recorded_at, fix_at } = timesAtServer({ recorded_at: stamp(recorded), fix_at: stamp(fixed) });
  expect([recorded_at, fix_at]).toEqual(expected.map(stamp));
});

test('neither a slow answer nor one from a cache makes a right clock wrong', () => {
  const now = new Date('2026-06-05T10:00:00').getTime();
  jest.useFakeTimers({ now });
  const stamp = localStampSeconds(now - 5 * MINUTE);
  const headers = { date: new Date(now - 60 * MINUTE).toUTCString(), age: '3600' };
  compareClocks(now, new Headers(headers));
  expect(timesAtServer({ recorded_at: stamp, fix_at: null }).recorded_at).toBe(stamp);
});
