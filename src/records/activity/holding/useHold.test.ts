import { act, renderHook } from '@testing-library/react-native';
import { ApiError, api, sessionNumber } from '@/core/client';
import { nextSession } from '@/core/client/sessionNumber';
import { getCheckinProof, LocationError } from '@/core/location';
import { useHold } from './useHold';

const mockToast = jest.fn();

jest.mock('expo-router', () => ({ useNavigation: () => ({ isFocused: () => true }) }));
jest.mock('@/core/toast', () => ({ useToast: () => mockToast }));
jest.mock('@/core/location', () => ({
  ...jest.requireActual('@/core/location/LocationError'),
  getCheckinProof: jest.fn(),
}));
jest.mock('@/records/definitions/keeper', () => ({}));

const locate = jest.mocked(getCheckinProof);
const post = jest.fn<Promise<unknown>, [string, object]>();
const ask = jest.fn<Promise<string | null>, [string, string?]>();
const onRefusal = jest.fn(async () => true);
const onHeld = jest.fn();

const here = { lat: 35.7, lng: 51.4, accuracy: 12, trust: 'device' } as const;
const nowhere = { lat: null, lng: null, accuracy: null, trust: null };
const report = { result: '', values: { f1: 3 } };
const refused = (code: string, more = {}) => new ApiError(422, 'نشد', { code, ...more });

beforeEach(() => {
  jest.resetAllMocks();
  locate.mockResolvedValue({ ...here, at: 0 });
  post.mockResolvedValue({ message: 'ثبت شد.' });
  jest.spyOn(api, 'with').mockReturnValue({ post } as never);
});

async function hold(takesLocation = true) {
  const { result } = renderHook(() =>
    useHold({ id: 7, takesLocation, ask, onRefusal, onHeld, onUnsure() {} }),
  );
  await act(async () => {
    result.current[1](async () => report);
    result.current[1](async () => report);
  });
  return post.mock.calls.map(([, body]) => body);
}
const toasts = () => mockToast.mock.calls.map(([text, tone]) => [text, tone]);

test('two taps hold an event once, from where the phone is', async () => {
  expect(await hold()).toEqual([{ ...report, ...here, reason: '' }]);
  expect(onHeld).toHaveBeenCalledTimes(1);
});

test('without a position the event is held all the same', async () => {
  locate.mockRejectedValue(new LocationError('off'));
  expect(await hold()).toEqual([{ ...report, ...nowhere, reason: '' }]);
  expect(toasts()[0]).toEqual([new LocationError('off').message, 'amber']);
});

test('the server asks for a reason until it has a good one, and the position is taken once', async () => {
  post.mockRejectedValueOnce(refused('reason_far', { title: 'علت فاصله' }));
  post.mockRejectedValueOnce(refused('reason_far'));
  ask.mockResolvedValueOnce('دور بود').mockResolvedValueOnce('سالن عوض شد');
  expect(await hold()).toEqual(
    ['', 'دور بود', 'سالن عوض شد'].map((reason) => ({ ...report, ...here, reason })),
  );
  expect(ask.mock.calls).toEqual([
    ['علت فاصله', 'نشد'],
    ['علت', 'نشد'],
  ]);
  expect(locate).toHaveBeenCalledTimes(1);
});

test('without a reason nothing is sent again, and nothing is said', async () => {
  post.mockRejectedValue(refused('reason_far'));
  ask.mockResolvedValue(null);
  expect(await hold(false)).toHaveLength(1);
  expect(locate).not.toHaveBeenCalled();
  expect([toasts(), onHeld.mock.calls]).toEqual([[], []]);
});

test('a refused field is shown where it stands, or else in a toast', async () => {
  post.mockRejectedValue(refused('field', { field: 'f1' }));
  onRefusal.mockResolvedValueOnce(true).mockResolvedValueOnce(false);
  await hold();
  expect(onRefusal).toHaveBeenCalledWith({ key: 'f1', text: 'نشد' });
  expect(toasts()).toEqual([]);
  await hold();
  expect(toasts()).toEqual([['نشد', 'red']]);
});

test('a reason that comes under another account goes nowhere', async () => {
  const session = sessionNumber();
  post.mockRejectedValueOnce(refused('reason_far'));
  ask.mockImplementation(async () => {
    nextSession();
    return 'دور بود';
  });
  await hold();
  expect(jest.mocked(api.with).mock.calls.every(([terms]) => terms.session === session)).toBe(true);
  expect([toasts(), onHeld.mock.calls]).toEqual([[], []]);
});
