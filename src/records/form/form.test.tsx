import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { ApiError } from '@/core/client';
import { markNet } from '@/core/client/offline';
import type { FieldDef, RecordType } from '../definitions';
import { refetchDefs } from '../definitions/keeper';
import type { Inputs } from '../fields';
import { reportEditBody } from './edits';
import { queueRecord } from './outbox';
import { takesNote } from './steps';
import type { RecordFormOptions } from './types';
import { useRecordForm } from './useRecordForm';
import { useSendRecord } from './useSendRecord';

const mockToast = jest.fn();

jest.mock('../definitions/keeper', () => ({ useDefs: () => undefined, refetchDefs: jest.fn() }));
const mockUndo = jest.fn(async () => true);
const mockPost = jest.fn<Promise<unknown>, [string, string, number]>();
jest.mock('./outbox', () => ({
  queueRecord: jest.fn(async () => ({ id: 'o1', isKept: Promise.resolve(true), undo: mockUndo })),
  kickRecords: jest.fn(),
  recordsOutbox: {
    sendNow: async (...sent: [string, string, number]) => {
      const { isOffline } = jest.requireActual('@/core/client');
      const { meansWait } = jest.requireActual('@/core/client');
      if (isOffline()) return { failure: new Error(), waits: true, asked: false };
      return mockPost(...sent).then(
        (reply) => ({ reply }),
        (failure) => ({ failure, waits: meansWait(failure), asked: true }),
      );
    },
  },
}));
jest.mock('@/core/toast', () => ({ useToast: () => mockToast, useLastWord: () => mockToast }));
jest.mock('@/services/session', () => ({
  useUser: () => ({ id: '7', role: 'rep' }),
  useAuth: () => ({ account: { id: '7', role: 'rep' }, mode: 'manager' }),
}));

const event = (code: string, fields: Partial<FieldDef>[] = []): RecordType => ({
  code,
  class: 'event',
  base: 'nf',
  name: code,
  icon: '',
  colour: '',
  counts: null,
  version: 1,
  lines: [],
  sort: 0,
  spec: {
    steps: [{ id: 'plan', step: 'plan' }],
    fields: fields.map((field, at) => ({ key: `f${at}`, kind: 'text', ...field })),
  },
});

const post = mockPost;

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2026-05-02T11:30') });
  jest.clearAllMocks();
  markNet(true);
  post.mockResolvedValue({ message: 'ثبت شد.' });
});
afterEach(() => jest.useRealTimers());

function open(type: RecordType, options?: RecordFormOptions) {
  const { result, rerender, unmount } = renderHook(
    ({ of }: { of: RecordType }) => ({ s: useRecordForm(of, options), ...useSendRecord() }),
    { initialProps: { of: type } },
  );
  return { now: () => result.current, rerender, unmount };
}

/** Presses the button and waits for the outcome. */
const press = (form: ReturnType<typeof open>) => act(async () => form.now().send(form.now().s));

test('an upload that ends late builds on the newest input, and finds its form gone after a new start', () => {
  const form = open(event('a', [{ kind: 'photo' }, {}]));
  const arrive = (id: number) => (held: unknown) => [...((held as object[]) ?? []), { id }];
  const late = form.now().s.changeOf('f0');
  act(() => void form.now().s.changeOf('f1')('typed meanwhile'));
  act(() => void form.now().s.changeOf('f0')(arrive(1)));
  act(() => expect(late(arrive(2))).toBe(true));
  expect(form.now().s.form?.raw).toEqual({ f1: 'typed meanwhile', f0: [{ id: 1 }, { id: 2 }] });

  const id = form.now().s.form?.clientId;
  act(() => form.now().s.reset());
  expect(late(arrive(3))).toBe(false);
  const next = form.now().s.changeOf('f0');
  form.rerender({ of: event('b', [{ kind: 'photo' }]) });
  expect(next(arrive(4))).toBe(false);
  expect(form.now().s.form).toMatchObject({ raw: {}, clientId: expect.not.stringContaining(String(id)) });
});

test('a field shows what is wrong once it was changed, and what the server found until then', async () => {
  const form = open(event('a', [{ required: true }]));
  expect([form.now().s.issues[0]?.key, form.now().s.errorFor('f0')]).toEqual(['f0', undefined]);
  act(() => void form.now().s.changeOf('f0')('x'));
  post.mockRejectedValueOnce(new ApiError(422, 'تکراری است.', { code: 'field', field: 'f0' }));
  expect(await press(form)).toBe(false);
  expect(form.now().s.errorFor('f0')).toBe('تکراری است.');
  post.mockRejectedValueOnce(new ApiError(422, 'نمی‌شود.'));
  expect(await press(form)).toBe(false);
  expect(form.now().s.errorFor('f0')).toBe('تکراری است.');
  act(() => void form.now().s.changeOf('f0')(''));
  expect(form.now().s.errorFor('f0')).toBe('«f0» را پر کنید.');
});

test('a form that was begun keeps its version, until the server wants a field that it lacks', async () => {
  const old = event('a', [{}, {}]);
  const { fields, steps } = old.spec;
  const added: FieldDef = { key: 'f2', kind: 'text', default: 'همکف', required: true };
  const newer = { ...old, version: 2, spec: { steps, fields: [...fields.slice(1), added] } };
  const raw = { f0: 'تایپ‌شده', f1: '' };
  const [untouched, waited, form] = [open(old), open(old, { saved: { raw } }), open(old)];
  act(() => void form.now().s.changeOf('f0')(raw.f0));
  act(() => void form.now().s.changeOf('f1')(raw.f1));
  for (const one of [untouched, waited, form]) one.rerender({ of: newer });
  const state = ({ now }: typeof form) => [now().s.type?.version, now().s.form?.raw];
  expect([untouched, waited, form].map(state)).toEqual([
    [2, { f2: 'همکف' }],
    [1, raw],
    [1, raw],
  ]);
  post.mockRejectedValueOnce(new ApiError(422, 'پر کنید.', { code: 'field', field: 'f2' }));
  expect(await press(form)).toBe(false);
  expect(refetchDefs).toHaveBeenCalledTimes(1);
  expect(state(form)).toEqual([2, { ...raw, f2: 'همکف' }]);
  expect(form.now().s.errorFor('f2')).toBe('پر کنید.');
});

test.each(['office', 'leave', 'nf', 'group', 'request'])(
  'a form of the base %s asks for a note that it sends',
  (base) => {
    const type = { ...event('a'), base };
    type.spec.steps = [{ id: 'head', step: 'head', settings: { note: true } }];
    const { s } = open(type, { saved: { note: 'یادداشت' } }).now();
    expect(!!s.confirmed()?.body.note).toBe(takesNote(type));
  },
);

test('one press sends one record', async () => {
  const form = open(event('a'));
  const results = await act(async () => Promise.all([1, 2].map(() => form.now().send(form.now().s))));
  expect(results).toEqual(['sent', false]);
  expect(post).toHaveBeenCalledTimes(1);
});

test('a record that had arrived before can be taken back, too', async () => {
  post.mockResolvedValueOnce({ message: 'پیش‌تر ثبت شده بود.', duplicate: true, undo: 5 });
  expect(await press(open(event('a')))).toBe('sent');
  const undo = expect.objectContaining({ label: 'بازگردانی' });
  expect(mockToast).toHaveBeenCalledWith('پیش‌تر ثبت شده بود.', 'green', undo);
});

test('what the clock has changed since is shown before anything is sent', async () => {
  const form = open(event('a'), { plan: true, time: '12:00' });
  jest.setSystemTime(new Date('2026-05-02T12:00'));
  expect(await press(form)).toBe(false);
  expect(form.now().s.issues.map(({ key }) => key)).toEqual(['time']);

  const later = open(event('a'), { day: '2026-05-03' });
  jest.setSystemTime(new Date('2026-05-04T00:01'));
  expect(await press(later)).toBe(false); // it would be reported as done
  expect(await press(later)).toBe('sent');
  expect(post).toHaveBeenCalledTimes(1);
});

test('while a form is looked at nothing moves by the hour alone: somebody may be searching for its place', () => {
  const front = jest.spyOn(AppState, 'addEventListener');
  const form = open(event('a'), { plan: true, time: '12:00' });
  const wrong = () => form.now().s.issues.map(({ key }) => key);
  act(() => jest.advanceTimersByTime(31 * 60_000));
  expect(wrong()).toEqual([]);
  act(() => {
    for (const [, told] of front.mock.calls) told('active');
  });
  expect(wrong()).toEqual(['time']);
});

test.each<[string, Error | 'offline', Inputs, string | false, string]>([
  ['without a connection', 'offline', {}, 'queued', 'بدون اینترنت'],
  ['after a failure of the server', new ApiError(500, 'x'), {}, 'queued', 'بدون اینترنت'],
  ['after the end of the session', new ApiError(401, 'x'), {}, 'queued', 'نشست شما'],
  ['with uploads', 'offline', { f0: [{ id: 3 }] }, false, 'این فرم پیوست دارد'],
  ['after a refusal', new ApiError(409, 'بازنشسته', { code: 'retired' }), {}, false, 'بازنشسته'],
])('%s', async (_, failure, raw, outcome, words) => {
  const form = open(event('a', [{ kind: 'photo' }]), { saved: { raw, clientId: 'r1' } });
  if (failure === 'offline') markNet(false);
  else post.mockRejectedValueOnce(failure);
  expect(await press(form)).toBe(outcome);
  expect(mockToast).toHaveBeenCalledWith(expect.stringContaining(words), expect.anything());
  expect(jest.mocked(queueRecord).mock.calls.map(([{ user, body }]) => [user, body.client_id])).toEqual([
    ['7', 'r1'],
  ]);
  expect(mockUndo).toHaveBeenCalledTimes(outcome ? 0 : 1);
  expect(refetchDefs).toHaveBeenCalledTimes(words === 'بازنشسته' ? 1 : 0);
});

test('a record that is refused after its form was left waits on the phone, to be mended', async () => {
  const form = open(event('a', [{ kind: 'photo' }]), { saved: { raw: { f0: [{ id: 3 }] }, clientId: 'r1' } });
  let refuse = (_: ApiError) => {};
  post.mockReturnValueOnce(
    new Promise((_, reject) => {
      refuse = reject;
    }),
  );
  let sent: unknown;
  await act(async () => {
    sent = form.now().send(form.now().s);
  });
  form.unmount();
  refuse(new ApiError(422, 'پذیرفته نیست.'));
  expect(await sent).toBe('queued');
  expect(mockToast).toHaveBeenCalledWith(expect.stringMatching(/فرستاده نشد: پذیرفته نیست/), 'red');
  expect(mockUndo).not.toHaveBeenCalled();
  expect(queueRecord).toHaveBeenCalledWith(
    expect.objectContaining({ body: expect.objectContaining({ client_id: 'r1' }) }),
  );
});

test('a record that the phone could not keep stays in its form', async () => {
  markNet(false);
  jest.mocked(queueRecord).mockResolvedValueOnce({
    id: 'o1',
    isKept: Promise.resolve(false),
    undo: mockUndo,
  });
  expect(await press(open(event('a')))).toBe(false);
  expect(mockToast).toHaveBeenCalledWith(expect.stringContaining('روی گوشی ذخیره نشد'), 'red');
});

test('a correction sends what the user changed, and nothing else', () => {
  const { spec } = event('a', [
    { kind: 'money' },
    { stage: 'plan' },
    { kind: 'yes_no' },
    { show_if: { field: 'f2', op: '=', value: true } },
    { stage: 'report' },
  ]);
  const stored = { f0: 155, f1: 'plan', f2: true, f3: 'why', f4: 'old' };
  const untouched = { f0: '15', f1: 'plan', f2: true, f3: 'why', f4: 'old' };
  expect(reportEditBody(spec, stored, untouched)).toEqual({ values: {} });
  expect(reportEditBody(spec, stored, { ...untouched, f1: 'x', f2: undefined, f4: ' ' })).toEqual({
    values: { f2: null, f4: null },
  });
  const attendance = { rows: [], others: ' ', settings: { invite: true, others: true } };
  expect(reportEditBody(spec, stored, untouched, attendance)).toEqual({
    values: {},
    attendees: [],
    others: 0,
  });
});
