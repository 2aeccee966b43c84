import { api, type Verbs } from '@/core/client';
import { getCheckinProof, type LocationProof } from '@/core/location';
import { runCheck } from './runCheck';
import { Cancelled } from './sleep';
import type { FaceProbe, VerifyBody } from './types';

jest.mock('@/core/location', () => ({ getCheckinProof: jest.fn() }));

const located = jest.mocked(getCheckinProof);
const post = jest.fn();
const after = (ms: number) => new Promise<void>((done) => setTimeout(done, ms));
jest.spyOn(api, 'with').mockImplementation(({ timeout }) => {
  const late = async () => {
    await after(timeout ?? 300_000);
    throw new Error('late');
  };
  return { post: (...call: unknown[]) => Promise.race([post(...call), late()]) } as unknown as Verbs;
});

/** What the server makes of the n-th picture of a step. */
let probe: (n: number) => FaceProbe;
let steps: string[];
let statuses: string[];
/** How long the line takes for all frames. */
let sendingMs: number;
const verified: VerifyBody[] = [];
const hints: string[] = [];

beforeEach(() => {
  jest.useFakeTimers();
  verified.length = 0;
  hints.length = 0;
  statuses = ['verified'];
  sendingMs = 0;
  located.mockRejectedValue(new Error());
  let seen = { step: '', count: 0 };
  post.mockReset().mockImplementation(async (path, body) => {
    if (path.endsWith('challenge')) return { nonce: 'n', steps };
    if (path.endsWith('probe64')) {
      seen = { step: body.step, count: body.step === seen.step ? seen.count + 1 : 1 };
      return probe(seen.count);
    }
    verified.push(body);
    await after(sendingMs);
    return { status: statuses.shift(), message: 'یک حرکت دیگر' };
  });
});
afterEach(() => jest.useRealTimers());

const PICTURE_MS = 500;

/** The pictures are numbered. */
function check(control = new AbortController()) {
  let taken = 0;
  return runCheck('verify', {
    shoot: async () => {
      await after(PICTURE_MS);
      taken += 1;
      return String(taken);
    },
    onStep: () => {},
    onHint: (text) => hints.push(text),
    signal: control.signal,
  });
}

const seenFrom = (first: number) => (n: number) => ({ seen: n === first, message: 'آرام‌تر' });
const broken = () => {
  throw new Error();
};

test.each<[string, string[], (n: number) => FaceProbe, Record<string, string>]>([
  ['seen in the second picture', ['center'], seenFrom(2), { center: '1 2 3 4 5' }],
  ['seen in the fourth of each', ['left', 'right'], seenFrom(4), { left: '1 2 3 4 5', right: '6 7 8 9 10' }],
  ['seen late', ['left', 'right'], seenFrom(10), { left: '6 7 8 9 10 11', right: '17 18 19 20 21 22' }],
  ['never seen', ['center'], seenFrom(0), { center: '14 15 16 17 18 19' }],
  ['not to be asked about', ['left', 'right'], broken, { left: '1 2 3 4', right: '5 6 7 8' }],
])('of a movement that is %s the right pictures are sent', async (_, asked, answer, expected) => {
  steps = asked;
  probe = answer;
  const ended = check();
  await jest.advanceTimersByTimeAsync(30_000);
  await ended;
  const [sent] = verified;
  const byStep = asked.map((step) => [
    step,
    sent?.frames.filter((_, at) => sent.steps[at] === step).join(' '),
  ]);
  expect(Object.fromEntries(byStep)).toEqual(expected);
});

test('one more movement is asked for once, and the position goes with it when it comes late', async () => {
  steps = ['center'];
  probe = seenFrom(1);
  statuses = ['step_up', 'step_up', 'verified'];
  const proof: LocationProof = { lat: 35, lng: 51, accuracy: 9, at: 1, trust: 'mocked' };
  located.mockReturnValue(new Promise((done) => setTimeout(done, 6500, proof)));
  const ended = check();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await ended).toMatchObject({ status: 'step_up' });
  expect(hints).toContain('یک حرکت دیگر');
  expect(verified.map(({ context }) => context.location)).toEqual([
    null,
    { lat: 35, lng: 51, accuracy: 9, at: 1, mocked: true },
  ]);
});

test('frames that a slow line sends for two minutes are judged all the same', async () => {
  steps = ['center'];
  probe = seenFrom(1);
  sendingMs = 120_000;
  const ended = check();
  await jest.advanceTimersByTimeAsync(150_000);
  expect(await ended).toMatchObject({ status: 'verified' });
});

test('a stopped check sends nothing more', async () => {
  steps = ['center'];
  const control = new AbortController();
  const ended = check(control);
  const outcome = expect(ended).rejects.toBeInstanceOf(Cancelled);
  await jest.advanceTimersByTimeAsync(300);
  control.abort();
  await outcome;
  expect(post).toHaveBeenCalledTimes(1);
  expect(verified).toEqual([]);
});
