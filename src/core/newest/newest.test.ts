import { act, renderHook } from '@testing-library/react-native';
import { ApiError, api, leavesOpen } from '@/core/client';
import { fetchOnce, markStale } from '@/core/reads';
import { asSeen } from './asSeen';
import { changedFields } from './layOver';
import { relisted } from './relisted';
import { useNewest } from './useNewest';
import { useStaying } from './useStaying';
import { useTyped } from './useTyped';

const get = jest.spyOn(api, 'get');
beforeEach(() => get.mockReset());

const begun = { region: 'تهران', active: true, start: '1', end: '2' };
const names = { region: 'استان', active: (on: boolean) => (on ? 'فعال' : 'غیرفعال'), start: 'از', end: 'تا' };
const open = () => renderHook(() => useNewest<typeof begun>(begun, names, [['start', 'end']])).result.current;

test('a form takes nothing back that a colleague has changed', () => {
  const mine = changedFields(begun, { ...begun, region: 'قم' });
  expect(open()(mine, { ...begun, active: false })).toEqual({ ...begun, region: 'قم', active: false });
});

test.each<[string, Partial<typeof begun>, Partial<typeof begun>, string]>([
  ['the same field', { region: 'قم' }, { region: 'یزد' }, 'استان: یزد'],
  ['what belongs together', { start: '0' }, { end: '3' }, 'تا: 3'],
])('when both changed %s, the user hears of it, and then has the last word', (_, mine, theirs, told) => {
  const lay = open();
  const now = { ...begun, ...theirs };
  expect(() => lay(mine, now)).toThrow(told);
  expect(lay(mine, now)).toMatchObject(mine);
  // a third value is news again
  expect(() => lay(mine, { ...now, region: 'کرج', end: '9' })).toThrow(ApiError);
});

test('what the user saved himself is no colleague’s, though the form was opened again before the page could be read', () => {
  const saved = open()({ region: 'قم ' }, begun);
  expect(open()({ region: 'کرج' }, { ...saved, region: 'قم' })).toMatchObject({ region: 'کرج' });
});

test('a colleague who puts back what the user had saved is told of: the form began with something newer', () => {
  const saved = open()({ region: 'قم' }, begun);
  const later = renderHook(() => useNewest({ ...begun, region: 'یزد' }, names)).result.current;
  expect(() => later({ region: 'کرج' }, saved)).toThrow('استان: قم');
});

test('a field that a colleague has emptied is news too', () => {
  const start: { note?: string } = { note: 'صبح‌ها' };
  const lay = renderHook(() => useNewest(start, { note: 'یادداشت' })).result.current;
  expect(() => lay({ note: 'عصرها' }, {})).toThrow('یادداشت: —');
  expect(lay({ note: 'عصرها' }, {})).toEqual({ note: 'عصرها' });
});

test('the own change that arrived without an answer is no clash', () => {
  expect(open()({ region: 'قم' }, { ...begun, region: 'قم' })).toMatchObject({ region: 'قم' });
});

test('what the user has saved before is no colleague’s, though its answer was lost', () => {
  const lay = open();
  lay({ region: 'قم' }, begun);
  expect(lay({ region: 'یزد' }, { ...begun, region: 'قم' })).toMatchObject({ region: 'یزد' });
  expect(() => lay({ region: 'یزد' }, { ...begun, region: 'کرج' })).toThrow('استان: کرج');
});

test('nor when the server has kept it without the blank that the keyboard put behind it', () => {
  const lay = open();
  lay({ region: 'قم ' }, begun);
  expect(lay({ region: 'یزد' }, { ...begun, region: 'قم' })).toMatchObject({ region: 'یزد' });
});

test('a form that follows what is read: a colleague’s change shows where nothing is typed, and is no news there', () => {
  const { result, rerender } = renderHook((read: typeof begun) => useTyped(read), { initialProps: begun });
  const lay = open();
  const set = (part: Partial<typeof begun>) => act(() => result.current.set(part));
  const save = (now: typeof begun) => lay(result.current.changed, now, result.current.known);
  set({ region: 'قم' });
  const theirs = { ...begun, region: 'یزد', active: false };
  rerender(theirs);
  expect(result.current.form).toEqual({ ...theirs, region: 'قم' });
  set({ active: true });
  // he saw that it was off, and not the other province
  expect(() => save(theirs)).toThrow(/ثبت کرده است: استان: یزد\./);
  expect(save(theirs)).toEqual({ ...theirs, region: 'قم', active: true });
  // once it is saved, it follows again
  rerender({ ...theirs, region: 'قم', active: true });
  expect(result.current.isChanged).toBe(false);
  rerender(begun);
  expect(result.current.form).toEqual(begun);
  set({ region: 'کرج' });
  expect(save(begun)).toMatchObject({ region: 'کرج' });
});

test('a list keeps what others added and took out, and an id may be a text', () => {
  expect(relisted<number | string>([1, 3, 5], [1, 2, 3], ['1', '2', '4'])).toEqual(['1', '4', 5]);
});

test('a decision holds for what its user saw, past the cache and past a read under way', async () => {
  const seen = { n: 118, at: 1 };
  const decide = () => asSeen({ path: '/selection', seen, part: ({ n }: typeof seen) => n });
  get.mockResolvedValueOnce(seen);
  await fetchOnce('/selection', {}, 60_000);
  let finish = (_: unknown) => {};
  get.mockReturnValueOnce(
    new Promise((done) => {
      finish = done;
    }),
  );
  const older = fetchOnce('/selection', {}, 0);
  get.mockResolvedValue({ n: 3, at: 2 });
  const decided = decide();
  finish(seen);
  await expect(decided).rejects.toThrow('چیزی ثبت نشد');
  expect(await older).toEqual({ n: 3, at: 2 });
  // another change that ends meanwhile drops all reads under way
  get.mockReturnValueOnce(new Promise(() => {})).mockResolvedValue({ n: 3, at: 3 });
  const late = asSeen({ path: '/selection', seen: { n: 3, at: 2 }, part: ({ at }) => at });
  void markStale(['/selection']);
  await expect(late).rejects.toThrow('چیزی ثبت نشد');
  get.mockResolvedValue({ n: 118, at: 4 });
  expect(await decide()).toEqual({ n: 118, at: 4 });
});

test('when the look fails, nothing was sent, and nobody says that it may have been', async () => {
  get.mockRejectedValue(new ApiError(0, 'پاسخی نیامد.'));
  const failure = await asSeen({ path: '/x', seen: 1, part: (answer) => answer }).catch((error) => error);
  expect(failure.message).toBe('پاسخی نیامد. چیزی تغییر نکرد.');
  expect(leavesOpen(failure)).toBe(false);
  expect(get).toHaveBeenCalledTimes(1);
});

test('a form with something typed in it stays when its subject goes, until it is emptied', () => {
  const { result, rerender } = renderHook((id?: number) => useStaying(id), { initialProps: 7 });
  act(() => result.current.onTyped(true));
  rerender(undefined);
  expect(result.current).toMatchObject({ subject: 7, isGone: true });
  // an empty form beside it says nothing of this one
  act(() => result.current.onTyped(false, 'another'));
  expect(result.current.subject).toBe(7);
  act(() => result.current.onTyped(false));
  expect(result.current.subject).toBeUndefined();
});
