import { act, renderHook } from '@testing-library/react-native';
import { ApiError, api, nextSession } from '@/core/client';
import { useDoneToast } from './useDoneToast';

const mockToast = jest.fn();
const mockRefresh = jest.fn();
jest.mock('@/core/toast', () => ({ useToast: () => mockToast }));
jest.mock('@/core/reads', () => ({ refreshBriefly: (paths: string[]) => mockRefresh(paths) }));
const post = jest.spyOn(api, 'post');

beforeEach(() => jest.resetAllMocks());

const show = (reply: unknown) => {
  renderHook(useDoneToast).result.current(reply as never);
  return mockToast.mock.lastCall;
};

test('only a number other than 0 offers to take the change back', () => {
  for (const undo of [undefined, null, 0, '7']) {
    expect(show({ message: 'ثبت شد.', undo })).toEqual(['ثبت شد.', 'green', undefined]);
  }
  expect(show({ message: 'ثبت شد.', undo: 7 })[2]).toMatchObject({ label: 'بازگردانی' });
});

test('taking back shows its answer once the screen is up to date, and a failure in red', async () => {
  const action = show({ message: 'ثبت شد.', undo: 7 })[2];
  let refreshed = () => {};
  mockRefresh.mockReturnValue(
    new Promise<void>((done) => {
      refreshed = done;
    }),
  );
  post.mockResolvedValueOnce({ message: 'برگشت.' });
  await act(async () => void action.onPress());
  expect(post).toHaveBeenCalledWith('/undo/7');
  expect(mockToast).toHaveBeenCalledTimes(1);
  await act(async () => refreshed());
  expect(mockToast).toHaveBeenLastCalledWith('برگشت.');

  post.mockRejectedValueOnce(new ApiError(409, 'دیر شد.'));
  await act(async () => void action.onPress());
  expect(mockToast).toHaveBeenLastCalledWith('دیر شد.', 'red');
  expect(mockRefresh).toHaveBeenCalledTimes(1);

  // the server may have done it: the page is read again, and the toast offers it once more
  post.mockRejectedValueOnce(new ApiError(0, 'پاسخی نرسید.'));
  await act(async () => void action.onPress());
  const [text, , again] = mockToast.mock.lastCall;
  expect(text).toMatch(/شاید هم ثبت شده باشد/);
  expect(mockRefresh).toHaveBeenCalledTimes(2);
  post.mockResolvedValueOnce({ message: 'برگشت.' });
  await act(async () => void again.onPress());
  expect(post).toHaveBeenLastCalledWith('/undo/7');
});

test('an undo that the next user would see shows nothing', async () => {
  const action = show({ message: 'ثبت شد.', undo: 7 })[2];
  post.mockImplementationOnce(async () => {
    await null;
    nextSession();
    return { message: 'برگشت.' };
  });
  await act(async () => void action.onPress());
  expect(mockToast).toHaveBeenCalledTimes(1);
});
