import { location } from '@/platform/location';
import type { Fix } from '@/platform/location/types';
import { openAppSettings, openLocationSettings } from '@/platform/open';
import {
  betterFix,
  distanceM,
  fixAccess,
  getCheckinProof,
  type LocationProof,
  lastKnownProof,
  watchCheckin,
} from '.';

jest.mock('@/platform/location', () => ({
  location: {
    permission: jest.fn(),
    askPermission: jest.fn(),
    isOn: jest.fn(),
    askToSwitchOn: jest.fn(),
    current: jest.fn(),
    lastKnown: jest.fn(),
    watch: jest.fn(),
  },
}));
jest.mock('@/platform/open', () => ({ openAppSettings: jest.fn(), openLocationSettings: jest.fn() }));

const phone = jest.mocked(location);
const settings = jest.mocked({ openAppSettings, openLocationSettings });

const NOW = Date.parse('2026-05-02T09:00:00');
const fix = (secondsAgo: number, more: Partial<Fix> = {}): Fix => ({
  lat: 35.7,
  lng: 51.4,
  accuracy: 8,
  at: NOW - secondsAgo * 1000,
  mocked: false,
  ...more,
});

const granted = { granted: true, canAskAgain: true, coarse: false };
const refused = { granted: false, canAskAgain: true, coarse: false };
const refusedForGood = { granted: false, canAskAgain: false, coarse: false };
const rough = { granted: true, canAskAgain: true, coarse: true };

/** The app remembers what a watch has shown of the phone's clock. */
async function watchShows(now: Fix) {
  phone.watch.mockImplementation(async (_, onFix) => {
    onFix(now);
    return () => {};
  });
  await watchCheckin(jest.fn(), jest.fn());
}

beforeEach(() => {
  jest.resetAllMocks();
  jest.useFakeTimers({ now: NOW });
  phone.permission.mockResolvedValue(granted);
  phone.isOn.mockResolvedValue(true);
  phone.lastKnown.mockResolvedValue(null);
  settings.openAppSettings.mockResolvedValue();
  settings.openLocationSettings.mockResolvedValue();
  return watchShows(fix(0));
});
afterEach(() => jest.useRealTimers());

describe('the proof for a check-in', () => {
  const checkin = async (seconds = 0) => {
    const result = getCheckinProof().catch((failure) => failure.kind);
    await jest.advanceTimersByTimeAsync(seconds * 1000);
    return result;
  };

  test.each([
    ['denied', refused, refused, true, true],
    ['blocked', refused, refusedForGood, true, true],
    ['blocked', refusedForGood, granted, true, false],
    ['coarse', rough, rough, true, true],
    ['off', granted, granted, false, false],
  ])('fails with "%s"', async (problem, before, answer, on, asks) => {
    phone.permission.mockResolvedValue(before);
    phone.askPermission.mockResolvedValue(answer);
    phone.isOn.mockResolvedValue(on);
    expect(await checkin()).toBe(problem);
    expect(phone.askPermission).toHaveBeenCalledTimes(asks ? 1 : 0);
  });

  test('asks for the precise position where a rough one is allowed', async () => {
    phone.permission.mockResolvedValue(rough);
    phone.askPermission.mockResolvedValue(granted);
    phone.current.mockResolvedValue(fix(1));
    expect(await checkin()).toMatchObject({ accuracy: 8 });
  });

  test('says when a position is faked', async () => {
    phone.current.mockResolvedValue(fix(1, { mocked: true }));
    expect(await checkin()).toEqual({ lat: 35.7, lng: 51.4, accuracy: 8, at: NOW - 1000, trust: 'mocked' });
  });

  test.each([
    ['none comes within 12 seconds', new Promise<Fix>(() => {})],
    ['the phone hands out an old one', Promise.resolve(fix(300))],
  ])('takes a coarser fix, up to a minute old, when %s', async (_, precise) => {
    phone.lastKnown.mockResolvedValue(fix(300));
    phone.current.mockImplementation((isPrecise) => (isPrecise ? precise : Promise.resolve(fix(45))));
    expect(await checkin(12)).toMatchObject({ at: NOW - 45_000 });
  });

  test('gives up when no fix comes at all', async () => {
    phone.current.mockReturnValue(new Promise(() => {}));
    expect(await checkin(22)).toBe('notfound');
  });

  test.each([
    ['after an older fix', fix(3700)],
    ['when location was just switched on', null],
  ])('works on a phone whose clock is an hour ahead, %s', async (_, known) => {
    phone.lastKnown.mockResolvedValue(known);
    phone.current.mockResolvedValue(fix(3600));
    expect(await checkin()).toMatchObject({ at: NOW - 3_600_000 });
  });
});

test('the last known fix never counts as precise, and only while it is young enough', async () => {
  phone.lastKnown.mockResolvedValue(fix(30));
  expect(await lastKnownProof(60_000)).toMatchObject({ accuracy: 101, at: NOW - 30_000 });
  expect(await lastKnownProof(20_000)).toBeNull();
  phone.lastKnown.mockRejectedValue(new Error('no permission'));
  expect(await lastKnownProof(60_000)).toBeNull();
});

test('a watch that cannot start says so', async () => {
  phone.watch.mockRejectedValue(new Error('no permission'));
  const onError = jest.fn();
  const stop = await watchCheckin(jest.fn(), onError);
  stop();
  expect(onError).toHaveBeenCalledWith();
});

describe('mending what keeps the app from the position', () => {
  const failsAfter = (ms: number) =>
    phone.askToSwitchOn.mockImplementation(
      () => new Promise((_, reject) => setTimeout(() => reject(new Error('no')), ms)),
    );
  const mend = async (problem: 'off' | 'blocked' | 'coarse') => {
    const mended = fixAccess(problem);
    await jest.advanceTimersByTimeAsync(5000);
    await mended;
    return [settings.openLocationSettings, settings.openAppSettings].map((open) => open.mock.calls.length);
  };

  test('opens the settings when the phone shows no dialog, and leaves a user alone who declined', async () => {
    failsAfter(3000);
    expect(await mend('off')).toEqual([0, 0]);
    failsAfter(100);
    expect(await mend('off')).toEqual([1, 0]);
    settings.openLocationSettings.mockRejectedValue(new Error('no such page'));
    settings.openAppSettings.mockRejectedValue(new Error('no such page'));
    expect(await mend('off')).toEqual([2, 1]);
    expect(await mend('blocked')).toEqual([2, 2]);
  });

  test('leads to the settings when the phone no longer offers the precise position', async () => {
    const answersAfter = (ms: number, answer: typeof rough) =>
      phone.askPermission.mockImplementation(
        () => new Promise((resolve) => setTimeout(() => resolve(answer), ms)),
      );
    answersAfter(3000, rough);
    expect(await mend('coarse')).toEqual([0, 0]);
    answersAfter(100, granted);
    expect(await mend('coarse')).toEqual([0, 0]);
    answersAfter(100, rough);
    expect(await mend('coarse')).toEqual([0, 1]);
  });
});

test('the better fix is the more precise and the younger one, and never a faked one that was kept', () => {
  const proof = (accuracy: number | null, secondsAgo: number, trust: LocationProof['trust'] = 'device') => ({
    lat: 0,
    lng: 0,
    accuracy,
    at: NOW - secondsAgo * 1000,
    trust,
  });
  const kept = proof(20, 10);
  expect(betterFix(null, proof(null, 0))).toBe(true);
  expect(betterFix(kept, proof(25, 0))).toBe(true);
  expect(betterFix(kept, proof(30, 0))).toBe(true);
  expect(betterFix(kept, proof(35, 0))).toBe(false);
  expect(betterFix(kept, proof(null, 0))).toBe(false);
  expect(betterFix(proof(5, 0, 'mocked'), proof(900, 60))).toBe(true);
});

test('distances are in metres', () => {
  expect(distanceM(35.7, 51.4, 35.701, 51.4)).toBeCloseTo(111.2, 1);
  expect(distanceM(35.7, 51.4, 35.7, 51.401)).toBeCloseTo(90.3, 1);
});

test('a coarse fix that the phone had at hand is judged by the clock that the watch has shown', async () => {
  const coarse = fix(3610);
  phone.lastKnown.mockResolvedValue(coarse);
  phone.current.mockImplementation(async (precise, maxAge) => {
    if (precise) throw new Error('indoors');
    return maxAge ? coarse : fix(0);
  });
  expect(await getCheckinProof()).toMatchObject({ at: NOW });
  await watchShows(fix(3600));
  expect(await getCheckinProof()).toMatchObject({ at: coarse.at });
});
