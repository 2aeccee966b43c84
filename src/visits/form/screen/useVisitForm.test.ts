import { act, renderHook } from '@testing-library/react-native';
import { ApiError } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { isoDay } from '@/core/format';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { drafts, formKey, keepAnswers } from '@/visits/drafts';
import { exampleForm } from '@/visits/state/examples.fixture';
import { useVisitForm } from './useVisitForm';

const mockUser = { id: '7' };
jest.mock('@/platform/files', () => ({
  files: {
    readText: async () => null,
    writeText: async () => {},
    rename: async () => {},
    remove: async () => {},
  },
}));
jest.mock('@/services/session', () => ({ useUser: () => mockUser }));
jest.mock('expo-router', () => ({ useLocalSearchParams: () => ({}) }));
jest.mock('expo-router/react-navigation', () => ({
  NavigationContext: jest.requireActual('react').createContext(undefined),
  useIsFocused: () => true,
}));
jest.mock('@/core/navigation', () => ({ openPage: jest.fn() }));
jest.mock('@/records/fields/files', () => ({
  useRecorder: () => ({ on: false, starting: false, stopping: false, start() {}, stop() {} }),
}));
jest.mock('@/core/location', () => ({
  ...jest.requireActual('@/core/location/proof'),
  locationAccess: async () => 'off',
}));

const KARIMI = { id: 'doctor:17', label: '…' };
const ofCustomer = (id: number, more = {}) =>
  exampleForm({ c: { ctype: 'doctor', id, title: `دکتر ${id}`, ranks: { وکسترال: 'A' } }, ...more });

let forms: Record<string, () => unknown>;
let users = 0;

beforeEach(async () => {
  freshServer();
  mockUser.id = `hook-${++users}`;
  await drafts.ready(mockUser.id);
  forms = {};
  get.mockImplementation(async (path, query) => {
    if (path === '/visit-form') return forms[String(query?.cid)]?.();
    return path === '/meta' ? { rules: { late_min: 45 }, lists: {}, defs_version: 1 } : { types: [] };
  });
});
afterEach(() => jest.useRealTimers());

async function open(customer = KARIMI) {
  const screen = renderHook(() => useVisitForm());
  act(() => screen.result.current.dispatch({ type: 'customer', customer }));
  await pass(10);
  return screen;
}

const fails = (status: number) => () => {
  throw new ApiError(status, 'نشد');
};

test('takes the customer’s form data once, also when a newer answer comes', async () => {
  forms[17] = () => ofCustomer(17, { live_min: 20 });
  const { result } = await open();
  expect(result.current).toMatchObject({ liveMin: 20, maxFiles: 12, keptAt: null, onSite: true });
  expect(result.current.s).toMatchObject({ guess: 'وکسترال', customer: { label: 'دکتر 17' } });
  forms[17] = () => ofCustomer(17, { topics: [] });
  await act(() => result.current.form.refetch());
  await pass(1);
  expect(result.current.data?.topics).toEqual([]);
  expect(result.current).toMatchObject({ liveMin: 45, s: { guess: 'وکسترال' } });
});

test('an answer for somebody else, or for nobody, is not used', async () => {
  forms[17] = () => ofCustomer(18);
  expect((await open()).result.current.data).toBeUndefined();
  forms[19] = () => ({ ...ofCustomer(19), c: null });
  expect((await open({ id: 'doctor:19', label: '…' })).result.current.data).toBeUndefined();
});

test.each<[string, number, number, object]>([
  [
    'its own kept data after a failure, and says so',
    500,
    17,
    { keptAt: expect.any(Number), keptGeneric: false, data: { c: { id: 17 } } },
  ],
  ['its own kept data without a connection', 0, 17, { keptGeneric: false, data: { c: { id: 17 } } }],
  [
    'those of another one without a connection',
    0,
    18,
    { keptGeneric: true, data: { c: { id: 17 }, places: [] } },
  ],
  ['none of another one’s after a failure', 500, 18, { keptGeneric: false, data: undefined }],
])('a customer has %s', async (_, status, kept, expected) => {
  void keepAnswers(mockUser.id, { [formKey(`doctor:${kept}`)]: ofCustomer(kept) });
  await pass(10);
  forms[17] = fails(status);
  if (!status) markNet(false);
  const { result } = await open();
  await pass(10_000);
  expect(result.current).toMatchObject(expected);
});

const never = () => new Promise(() => {});

test('a copy of yesterday that stood in gives way to today’s plan, and takes back nothing that was chosen', async () => {
  const companions = [{ id: 5, name: 'مدیر', role: 'manager' }];
  void keepAnswers(mockUser.id, { [formKey('doctor:17')]: ofCustomer(17, { companions }) });
  await pass(10);
  let give = (_: unknown) => {};
  forms[17] = () => new Promise((done) => (give = done));
  const { result } = await open();
  await pass(2500);
  expect(result.current.s).toMatchObject({ guess: 'وکسترال', double: false });
  act(() => result.current.dispatch({ type: 'toggleProduct', p: 'وکسترال' }));
  const { products } = result.current.s;
  give(ofCustomer(17, { companions, planned_doubles: [{ date: isoDay(), companion_id: 5 }] }));
  await pass(10);
  expect(result.current.s).toMatchObject({ products, guess: null, double: true, doubleWith: 5 });
});

test('on a slow line its own kept data stand in, never those of another one', async () => {
  void keepAnswers(mockUser.id, { [formKey('doctor:17')]: ofCustomer(17) });
  await pass(10);
  Object.assign(forms, { 17: never, 18: never });
  const { result } = await open();
  await pass(1500);
  expect(result.current.data).toBeUndefined();
  await pass(1000);
  // not offline for that
  expect(result.current).toMatchObject({ data: { c: { id: 17 } }, keptAt: null });
  act(() => result.current.dispatch({ type: 'customer', customer: { id: 'doctor:18', label: '…' } }));
  await pass(5000);
  expect(result.current.data).toBeUndefined();
});

test('what was made up without a connection stays under the rep’s hands until the first answer', async () => {
  void keepAnswers(mockUser.id, { [formKey('doctor:18')]: ofCustomer(18) });
  await pass(10);
  forms[17] = fails(0);
  markNet(false);
  const { result } = await open();
  await pass(10_000);
  expect(result.current).toMatchObject({ keptGeneric: true, data: { c: { id: 17 } } });
  forms[17] = never;
  act(() => markNet(true));
  act(() => void result.current.form.refetch());
  await pass(5000);
  expect(result.current).toMatchObject({ keptGeneric: true, keptAt: null, data: { c: { id: 17 } } });
});

test('is kept while it changes, and comes back with the next form', async () => {
  forms[17] = () => ofCustomer(17);
  const first = await open();
  act(() => first.result.current.dispatch({ type: 'set', patch: { summary: 'خوب بود' } }));
  first.unmount();
  const { result } = renderHook(() => useVisitForm());
  await pass(10);
  expect(result.current).toMatchObject({ s: { summary: 'خوب بود' }, restored: { lost: 0 } });

  const { draftId } = result.current;
  act(() => result.current.newVisit());
  expect(result.current.s.customer).toBeNull();
  act(() => void result.current.openOther(draftId));
  expect(result.current.s.summary).toBe('خوب بود');
  act(() => result.current.startOver());
  expect(result.current).toMatchObject({ s: { summary: '', customer: null }, restored: undefined });
  expect(drafts.entries(mockUser.id)).toEqual([]);
});
