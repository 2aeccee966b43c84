import { renderHook } from '@testing-library/react-native';
import { ApiError, api } from '@/core/client';
import { useCertain } from './useCertain';

const get = jest.fn<Promise<{ name: string }>, []>();
const change = jest.fn<Promise<{ message: string }>, [{ name: string }?]>();
const lost = new ApiError(0, 'پاسخی نیامد.');
const gone = new ApiError(404, 'نیست.');
const found = { message: expect.stringContaining('فقط پاسخ سرور نرسیده بود') };

beforeEach(() => {
  jest.resetAllMocks();
  jest.spyOn(api, 'with').mockReturnValue({ get } as never);
  change.mockRejectedValueOnce(lost).mockResolvedValue({ message: 'ذخیره شد.' });
});

const open = (takesAway = false) => {
  const certain = renderHook(() => useCertain<{ name: string }>('/line')).result.current;
  return () => certain({ change, isMade: ({ name }) => name === 'تازه', takesAway });
};

test('what has arrived without an answer is made, whenever that can be seen', async () => {
  const save = open();
  get.mockResolvedValueOnce({ name: 'تازه' });
  expect(await save()).toEqual(found);

  change.mockRejectedValueOnce(lost);
  get.mockRejectedValueOnce(lost).mockResolvedValueOnce({ name: 'تازه' });
  await expect(save()).rejects.toBe(lost);
  expect(await save()).toEqual(found);
  expect(change).toHaveBeenCalledTimes(2);
});

test('what hasn’t goes out again, from what the server holds by now', async () => {
  const save = open();
  get.mockResolvedValue({ name: 'کهنه' });
  await expect(save()).rejects.toBe(lost);
  expect(await save()).toEqual({ message: 'ذخیره شد.' });
  expect(change).toHaveBeenLastCalledWith({ name: 'کهنه' });
});

test('only what takes something away is made when it is gone', async () => {
  get.mockRejectedValue(gone);
  await expect(open()()).rejects.toBe(lost);
  change.mockRejectedValueOnce(lost);
  expect(await open(true)()).toEqual(found);
});

test('a refusal is one', async () => {
  change.mockReset().mockRejectedValue(gone);
  await expect(open(true)()).rejects.toBe(gone);
  expect(get).not.toHaveBeenCalled();
});
