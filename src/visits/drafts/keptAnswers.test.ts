import { ApiError } from '@/core/client';
import { fetchOnce } from '@/core/reads';
import { keptCustomer } from '@/services/customers';
import type { HomeCustomer, RepHomeData } from '@/services/rep-home';
import { exampleForm } from '@/visits/state/examples.fixture';
import { dayCustomers } from './dayCustomers';
import { formKey, HOME_KEY, keepAnswers, keptAnswer, offlineForm } from './keptAnswers';
import { prepareForms } from './useOfflinePrep';

const mockDisk = new Map<string, string>();
jest.mock('@/platform/files', () => ({
  files: {
    readText: async (path: string) => mockDisk.get(path) ?? null,
    writeText: async (path: string, text: string) => void mockDisk.set(path, text),
    rename: async () => {},
  },
}));
jest.mock('@/core/reads', () => ({ fetchOnce: jest.fn() }));
jest.mock('@/services/customers', () => ({
  ...jest.requireActual('@/services/customers/reference'),
  ...jest.requireActual('@/services/customers/titleOf'),
  keptCustomer: jest.fn(() => null),
}));

const customer = (id: number, ctype: HomeCustomer['ctype'] = 'doctor'): HomeCustomer => ({
  ctype,
  id,
  title: `مشتری ${id}`,
});
const planned = (id: number, state = 'planned') => ({
  id,
  state,
  kind: 'visit',
  label: '',
  customer: customer(id),
});
const overdue = (id: number) => ({ id, title: `دکتر ${id}`, gap: 40, due_days: 30 });
const home = (more: Partial<RepHomeData> = {}): RepHomeData => ({
  today_plans: [],
  fus: [],
  plan: [],
  overdue: 0,
  recent: [],
  ...more,
});

/** Each test has an account of its own. */
let user = 0;
const me = () => String(user);
beforeEach(() => {
  user += 1;
  jest.mocked(fetchOnce).mockReset();
});
afterEach(() => jest.useRealTimers());

test('the day’s customers are those planned, to be followed up, and long not seen, each once', () => {
  const refs = dayCustomers(
    home({
      today_plans: [planned(1), planned(2, 'done'), { ...planned(3), customer: null }],
      fus: [
        { id: 1, action: '', customer: customer(1) },
        { id: 2, action: '', customer: customer(4, 'pharmacy') },
      ],
      plan: Array.from({ length: 15 }, (_, at) => overdue(10 + at)),
    }),
  );
  expect(refs.slice(0, 3)).toEqual(['doctor:1', 'pharmacy:4', 'doctor:10']);
  expect(refs).toHaveLength(12);
  expect(dayCustomers({} as never)).toEqual([]);
});

describe('the preparation', () => {
  const today = home({ today_plans: [planned(1), planned(2), planned(3), planned(4)] });
  const answerFor = (id: string) => exampleForm({ c: { ...customer(Number(id)), id: Number(id) } });

  test('passes over a customer that the server refuses or doesn’t know, and ends when the way is cut', async () => {
    jest.mocked(fetchOnce).mockImplementation(async (_, { cid }) => {
      if (cid === '1') throw new ApiError(403, 'نشد');
      if (cid === '2') return exampleForm({ c: null });
      if (cid === '4') throw new ApiError(0, 'نشد');
      return answerFor(String(cid));
    });
    await prepareForms(me(), today, () => true);
    expect([1, 2, 3, 4].map((id) => !!keptAnswer(me(), formKey(`doctor:${id}`)))).toEqual([
      false,
      false,
      true,
      false,
    ]);
    expect(keptAnswer(me(), HOME_KEY)?.data).toBe(today);
  });

  test('leaves on the phone what came until a slow line, or the app, ends it', async () => {
    let now = Date.now();
    jest.useFakeTimers({ now, doNotFake: ['setTimeout'] });
    jest.mocked(fetchOnce).mockImplementation(async (_, { cid }) => {
      if (cid === '4') return new Promise(() => {});
      now += 2000;
      jest.setSystemTime(now);
      return answerFor(String(cid));
    });
    void prepareForms(me(), today, () => true);
    await new Promise((done) => setTimeout(done, 50));
    const stored = JSON.parse(mockDisk.get(`visit-draft-answers-${me()}.json`) ?? '{}');
    expect(Object.keys(stored)).toEqual([HOME_KEY, 'vf:doctor:1', 'vf:doctor:2']);
  });

  test('reads a customer again after six hours', async () => {
    jest.mocked(fetchOnce).mockImplementation(async (_, { cid }) => answerFor(String(cid)));
    const begin = Date.now();
    jest.useFakeTimers({ now: begin, doNotFake: ['setTimeout'] });
    await prepareForms(me(), today, () => true);
    jest.setSystemTime(begin + 5.9 * 3_600_000);
    await prepareForms(me(), today, () => true);
    expect(fetchOnce).toHaveBeenCalledTimes(4);
    jest.setSystemTime(begin + 6.1 * 3_600_000);
    await prepareForms(me(), today, () => true);
    expect(fetchOnce).toHaveBeenCalledTimes(8);
  });
});

test('what a clock that was ahead has kept gives way to anything newer', async () => {
  jest.useFakeTimers({ now: 9000, doNotFake: ['setTimeout'] });
  await keepAnswers(me(), { [HOME_KEY]: 'of a wrong day' });
  jest.setSystemTime(1000);
  await keepAnswers(me(), { [HOME_KEY]: 'of today' });
  expect(keptAnswer(me(), HOME_KEY)).toEqual({ at: 1000, data: 'of today' });
});

test('of more than sixty answers the oldest go', async () => {
  jest.useFakeTimers({ now: 1000, doNotFake: ['setTimeout'] });
  await keepAnswers(me(), { old: 1 });
  jest.setSystemTime(2000);
  await keepAnswers(me(), Object.fromEntries(Array.from({ length: 60 }, (_, at) => [`vf:${at}`, at])));
  // what took its time doesn't take the place of something newer
  await keepAnswers(me(), { 'vf:59': 'late' }, 1500);
  expect([keptAnswer(me(), 'old'), keptAnswer(me(), 'vf:59')]).toEqual([null, { at: 2000, data: 59 }]);
  const stored = JSON.parse(mockDisk.get(`visit-draft-answers-${me()}.json`) ?? '');
  expect(Object.keys(stored)).toHaveLength(60);
});

describe('form data for a customer who was never read', () => {
  test('are those of another one, with this one’s name and without the other’s places and messages', async () => {
    expect(offlineForm(me(), 'pharmacy:4', '…')).toBeNull();
    const template = exampleForm({ places: [{ id: 1, kind: 'office' }], geo: { lat: 1, lng: 2 } });
    await keepAnswers(me(), { [formKey('doctor:17')]: template });
    expect(offlineForm(me(), 'pharmacy:4', '…')?.data).toMatchObject({
      c: { ctype: 'pharmacy', id: 4, title: 'مشتری انتخاب‌شده' },
      places: [],
      geo: null,
      msg_chips: [],
      products: template.products,
    });
    expect(offlineForm(me(), 'doctor:5', 'دکتر کریمی | قلب')?.data).toMatchObject({
      c: { title: 'دکتر کریمی' },
      msg_chips: template.msg_chips,
    });
  });

  test('name the customer as the rep home does, else as the kept lists do', async () => {
    await keepAnswers(me(), {
      [formKey('doctor:17')]: exampleForm(),
      [HOME_KEY]: home({ plan: [overdue(5)] }),
    });
    jest
      .mocked(keptCustomer)
      .mockReturnValue({ ctype: 'doctor', id: 6, name: 'امید نور', sub: 'پوست', city: 'کرج' });
    expect(offlineForm(me(), 'doctor:5', '…')?.data.c?.title).toBe('دکتر 5');
    expect(offlineForm(me(), 'doctor:6', '…')?.data.c).toMatchObject({
      title: 'دکتر امید نور',
      specialty_fa: 'پوست',
    });
  });
});
