import { ApiError, nextSession } from '@/core/client';
import { withReason } from './withReason';

const locked = new ApiError(409, 'هفته آغاز شده است.', { code: 'locked', title: 'دکتر نجفی' });
const call = jest.fn<Promise<string>, [string?]>();
const ask = jest.fn<Promise<string | null | undefined>, [string, string?]>();

beforeEach(() => {
  call.mockReset().mockRejectedValueOnce(locked).mockResolvedValue('شد');
  ask.mockReset().mockResolvedValue('بیماری');
});

test('a typed reason goes out with the second try, and only with that', async () => {
  expect(await withReason(call, ask)).toBe('شد');
  expect(ask).toHaveBeenCalledWith('علت تغییر', 'هفته آغاز شده است.');
  expect(call.mock.calls).toEqual([[], ['بیماری']]);
});

test('without a reason nothing is changed; where nobody can be asked, the refusal is passed on', async () => {
  ask.mockResolvedValueOnce(null);
  expect(await withReason(call, ask)).toBeNull();
  call.mockRejectedValueOnce(locked);
  ask.mockResolvedValueOnce(undefined);
  await expect(withReason(call, ask)).rejects.toBe(locked);
  expect(call).toHaveBeenCalledTimes(2);
});

test('a refusal of the reason itself, or one that asks for none, is passed on', async () => {
  call.mockReset().mockRejectedValue(locked);
  await expect(withReason(call, ask)).rejects.toBe(locked);
  expect(ask).toHaveBeenCalledTimes(1);
  const other = new ApiError(422, 'نشد');
  call.mockReset().mockRejectedValue(other);
  await expect(withReason(call, ask)).rejects.toBe(other);
  expect(ask).toHaveBeenCalledTimes(1);
});

test('the caller says which refusal asks, and words the question', async () => {
  const refusal = new ApiError(400, 'علت را بنویسید.');
  call.mockReset().mockRejectedValueOnce(refusal).mockResolvedValue('شد');
  const wanted = {
    asks: ({ status, message }: ApiError) => status === 400 && message.includes('علت'),
    hint: ({ message }: ApiError) => `${message} برای مدیر می‌رود.`,
  };
  expect(await withReason(call, ask, 'علت درخواست', wanted)).toBe('شد');
  expect(ask).toHaveBeenCalledWith('علت درخواست', 'علت را بنویسید. برای مدیر می‌رود.');
});

test('the next user is asked nothing', async () => {
  call.mockReset().mockImplementation(async () => {
    await null;
    nextSession();
    throw locked;
  });
  await expect(withReason(call, ask)).rejects.toBe(locked);
  expect(ask).not.toHaveBeenCalled();
});
