import { renderHook } from '@testing-library/react-native';
import { ApiError, api } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { type Traces, useSafeRetry } from './useSafeRetry';

const mockConfirm = jest.fn<Promise<boolean>, string[]>();
const mockLast = jest.fn<string[] | undefined, []>();
jest.mock('@/core/prompts', () => ({ useConfirm: () => mockConfirm }));
jest.mock('@/core/reads', () => ({ lastRead: () => mockLast() }));

const get = jest.fn<Promise<string[]>, []>();
const send = jest.fn<Promise<{ message: string }>, [string]>();
const lost = new ApiError(0, 'پاسخی نیامد.');

const traces: Traces<string, string[]> = {
  where: 'فهرست',
  path: '/requests',
  count: (rows, text) => rows.filter((row) => row === text).length,
};

beforeEach(() => {
  jest.resetAllMocks();
  jest.spyOn(api, 'with').mockReturnValue({ get } as never);
  mockLast.mockReturnValue(['نمونه']);
  send.mockRejectedValueOnce(lost).mockResolvedValue({ message: 'ثبت شد.' });
});

const open = (more = {}) => renderHook(() => useSafeRetry(send, { ...traces, ...more })).result.current;

test('what arrived without an answer counts as made', async () => {
  get.mockResolvedValue(['نمونه', 'نمونه']);
  expect(await open()('نمونه')).toEqual({ message: expect.stringContaining('ثبت شده است') });
  expect(send).toHaveBeenCalledTimes(1);
});

test('what arrives later is found before the next try, and what didn’t goes out again', async () => {
  const post = open();
  get.mockResolvedValueOnce(['نمونه']).mockResolvedValueOnce(['نمونه', 'نمونه']);
  await expect(post('نمونه')).rejects.toBe(lost);
  expect(await post('نمونه')).toEqual({ message: expect.stringContaining('ثبت شده است') });
  expect(send).toHaveBeenCalledTimes(1);

  send.mockRejectedValueOnce(lost);
  get.mockResolvedValue(['نمونه']);
  await expect(post('نمونه')).rejects.toBe(lost);
  expect(await post('نمونه')).toEqual({ message: 'ثبت شد.' });
});

test.each([
  ['the list can’t be read', {}, () => get.mockRejectedValue(lost)],
  ['nobody knows what stood there before', {}, () => mockLast.mockReturnValue(undefined)],
  ['no read tells', { path: undefined }, () => {}],
])('when %s, the user is told where to look and asked before the next try', async (_, more, step) => {
  get.mockResolvedValue(['نمونه']);
  step();
  const post = open(more);
  await expect(post('نمونه')).rejects.toThrow('پیش از تلاش دوباره فهرست را ببینید');
  mockConfirm.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  expect(await post('نمونه')).toBeNull();
  expect(send).toHaveBeenCalledTimes(1);
  expect(await post('نمونه')).toEqual({ message: 'ثبت شد.' });
});

test('something else goes out beside what has arrived when its user says so, and who taps on is asked once', async () => {
  const post = open();
  get.mockResolvedValueOnce(['نمونه']).mockResolvedValue(['نمونه', 'نمونه']);
  await expect(post('نمونه')).rejects.toBe(lost);
  const both = () => Promise.all(['نمونه تازه', 'نمونه دیگر'].map(post));
  mockConfirm.mockResolvedValueOnce(false);
  expect(await both()).toEqual([null, null]);
  mockConfirm.mockResolvedValueOnce(true);
  expect(await both()).toEqual([{ message: 'ثبت شد.' }, { message: 'ثبت شد.' }]);
  expect(mockConfirm).toHaveBeenCalledTimes(2);
});

describe('a try without a connection', () => {
  const away = new ApiError(0, 'اینترنت نیست.', { cause: 'unreachable' });
  const tryOffline = async (more = {}) => {
    markNet(false);
    send.mockReset().mockRejectedValueOnce(away).mockResolvedValue({ message: 'ثبت شد.' });
    const post = open(more);
    await expect(post('نمونه')).rejects.toBe(away);
    return post;
  };
  afterEach(() => markNet(true));

  test('is looked for all the same: only its answer may have been lost', async () => {
    const post = await tryOffline();
    get.mockRejectedValueOnce(away).mockResolvedValue(['نمونه', 'نمونه']);
    await expect(post('نمونه')).rejects.toThrow('چیزی تغییر نکرد');
    markNet(true);
    expect(await post('نمونه')).toEqual({ message: expect.stringContaining('ثبت شده است') });
    expect(send).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['is nowhere', {}],
    ['can’t be looked for', { path: undefined }],
  ])('goes out again without a question when it %s', async (_, more) => {
    const post = await tryOffline(more);
    markNet(true);
    get.mockResolvedValue(['نمونه']);
    expect(await post('نمونه')).toEqual({ message: 'ثبت شد.' });
    expect(mockConfirm).not.toHaveBeenCalled();
  });
});

test('a refusal is one', async () => {
  const refusal = new ApiError(422, 'نشد');
  send.mockReset().mockRejectedValue(refusal);
  await expect(open()('نمونه')).rejects.toBe(refusal);
  expect(get).not.toHaveBeenCalled();
});
