import { fixAccess, type LocationProof, locationAccess, watchCheckin } from '@/core/location';
import { initialState, type VisitArrival, type VisitFormState } from '@/visits/state';
import { exampleForm } from '@/visits/state/examples.fixture';
import { arrivalFrom, nextArrival } from './arrival';
import { checkinWatcher } from './checkinWatch';

jest.mock('@/core/location', () => ({
  ...jest.requireActual('@/core/location/proof'),
  locationAccess: jest.fn(),
  fixAccess: jest.fn(),
  watchCheckin: jest.fn(),
}));

const at = (time: string) => new Date(`2026-05-02T${time}:00`).getTime();
const fix = (time: string, m = 0, more: Partial<LocationProof> = {}): LocationProof => ({
  lat: 35.7 + m / 111_190,
  lng: 51.4,
  accuracy: 10,
  at: at(time),
  trust: 'device',
  ...more,
});

describe('the arrival', () => {
  const geo = { lat: 35.7, lng: 51.4 };
  const placed = exampleForm({ geo });
  const somewhere = exampleForm();
  const customer = { id: 'doctor:17', label: '' };
  const s = (arrival: VisitArrival | null): VisitFormState => ({ ...initialState(), customer, arrival });
  const mocked = { trust: 'mocked' as const };
  const yesterday = { ...arrivalFrom(customer.id, fix('09:00')), at: '2026-05-01T09:00:00' };

  test.each<[string, VisitArrival | null, typeof placed, LocationProof, boolean]>([
    ['is the first position of the day', null, placed, fix('11:00', 900), true],
    ['of yesterday is replaced', yesterday, placed, fix('11:00'), true],
    ['at another customer is replaced', arrivalFrom('doctor:18', fix('09:00')), placed, fix('11:00'), true],
    ['at the place stays', arrivalFrom(customer.id, fix('09:00')), placed, fix('11:00', 900), false],
    [
      'far away gives way to one at the place',
      arrivalFrom(customer.id, fix('09:00', 900)),
      placed,
      fix('11:00'),
      true,
    ],
    [
      'far away stays for another far one',
      arrivalFrom(customer.id, fix('09:00', 900)),
      placed,
      fix('11:00', 500),
      false,
    ],
    [
      'that was faked gives way to a real one',
      arrivalFrom(customer.id, fix('09:00', 0, mocked)),
      placed,
      fix('11:00', 900),
      true,
    ],
    [
      'that was faked stays for a faked one',
      arrivalFrom(customer.id, fix('09:00', 0, mocked)),
      placed,
      fix('11:00', 0, mocked),
      false,
    ],
    [
      'without a known place moves after an hour',
      arrivalFrom(customer.id, fix('09:00')),
      somewhere,
      fix('10:01', 400),
      true,
    ],
    [
      'without a known place stays for an hour',
      arrivalFrom(customer.id, fix('09:00')),
      somewhere,
      fix('10:00', 400),
      false,
    ],
    [
      'without a known place stays nearby',
      arrivalFrom(customer.id, fix('09:00')),
      somewhere,
      fix('12:00', 200),
      false,
    ],
  ])('%s', (_, arrival, data, found, moves) => {
    const next = nextArrival(s(arrival), data, found, found.at + 240_000);
    expect(next).toEqual(moves ? arrivalFrom(customer.id, found) : null);
    expect(nextArrival(s(null), data, found, found.at + 360_000)).toBeNull();
  });

  test.each([
    ['just after midnight', fix('23:59'), 120_000],
    ['on a phone with a wrong date', fix('10:00'), -86_400_000],
  ])('waits for a position of its day %s', (_, found, later) => {
    expect(nextArrival(s(null), placed, found, found.at + later)).toBeNull();
  });
});

describe('the watch', () => {
  const phone = jest.mocked({ locationAccess, fixAccess, watchCheckin });
  let give = (_: LocationProof) => {};
  const settled = () => jest.advanceTimersByTimeAsync(0);

  beforeEach(() => {
    jest.useFakeTimers({ now: at('10:00') });
    phone.locationAccess.mockReset().mockResolvedValue(null);
    phone.watchCheckin.mockReset().mockImplementation(async (onFix) => {
      give = onFix;
      return () => {};
    });
  });
  afterEach(() => jest.useRealTimers());

  test('keeps the better position, and after "refresh" takes the very next one', async () => {
    const watcher = checkinWatcher();
    const end = watcher.begin('doctor:17');
    await jest.advanceTimersByTimeAsync(15_000);
    expect(watcher.now()).toMatchObject({ busy: true, slow: true, proof: null });
    const [good, coarse] = [fix('10:00', 0), fix('10:00', 5, { accuracy: 90 })];
    give(good);
    give(coarse);
    expect(watcher.now()).toMatchObject({ proof: good, problem: null, busy: false, slow: false });
    const first = give;
    await watcher.refresh();
    await settled();
    first(fix('10:00', 9));
    expect(watcher.now().proof).toBe(good);
    give(coarse);
    expect(watcher.now().proof).toBe(coarse);
    end();
    give(good);
    expect(watcher.now().proof).toBe(coarse);
  });

  test('asks for the permission once for each customer, and looks again when the rep comes back', async () => {
    const watcher = checkinWatcher();
    phone.locationAccess.mockResolvedValue('denied');
    watcher.begin('doctor:17');
    await settled();
    expect(watcher.now()).toMatchObject({ problem: 'denied', busy: false });
    watcher.lookAgain();
    await settled();
    await watcher.refresh();
    await settled();
    watcher.forget();
    watcher.begin('doctor:17');
    await settled();
    expect(phone.locationAccess.mock.calls.flat()).toEqual([true, false, true, true]);

    phone.locationAccess.mockResolvedValue(null);
    watcher.lookAgain();
    await settled();
    give(fix('10:00'));
    expect(watcher.now().proof).not.toBeNull();
  });

  test('leads to the settings when the way is blocked there', async () => {
    const watcher = checkinWatcher();
    phone.locationAccess.mockResolvedValue('blocked');
    watcher.begin('doctor:17');
    await settled();
    await watcher.refresh();
    expect(phone.fixAccess).toHaveBeenCalledWith('blocked');
  });
});
