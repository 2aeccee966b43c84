import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { ApiError, api, nextSession } from '@/core/client';
import { ConfirmProvider } from '@/core/prompts';
import { useApi } from '@/core/reads';
import { freshServer, hold, pass } from '@/core/reads/fakeServer.fixture';
import { DecideBar, type DecideBarProps } from './DecideBar';
import { isDefine } from './isDefine';
import { useNote } from './useNote';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const post = jest.spyOn(api, 'post');

beforeEach(() => {
  nextSession();
  freshServer();
  post.mockReset().mockResolvedValue({ message: 'شد' });
});
afterEach(() => jest.useRealTimers());

const look = jest.fn<Promise<unknown>, []>(async () => {});

const show = (props: Partial<DecideBarProps> = {}) =>
  render(
    <ConfirmProvider>
      <DecideBar kind="visit" id={7} look={look} {...props} />
    </ConfirmProvider>,
  );
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await pass(1);
};
const sent = () => post.mock.calls.map(([, body]) => body);

test('nothing is rejected without a reason', async () => {
  show();
  await press('رد');
  expect(screen.queryByRole('button', { name: 'تأیید' })).toBeNull();
  fireEvent.changeText(screen.getByPlaceholderText('علت رد (الزامی)'), '  ');
  await press('ثبت رد');
  expect(sent()).toEqual([]);
  fireEvent.changeText(screen.getByPlaceholderText('علت رد (الزامی)'), ' دور بود ');
  await press('انصراف');
  await press('رد');
  expect(sent()).toEqual([{ kind: 'visit', id: 7, ok: false, note: 'دور بود' }]);
  expect(screen.queryByPlaceholderText('توضیح برای مدرپ')).toBeNull();
});

test('a note may go with an approval, and stays when that fails', async () => {
  post.mockRejectedValueOnce(new ApiError(409, 'دیگری تصمیم گرفت.'));
  show();
  await press('+ توضیح');
  fireEvent.changeText(screen.getByPlaceholderText('توضیح برای مدرپ'), 'خوب');
  await press('تأیید');
  await press('تأیید');
  const approval = { kind: 'visit', id: 7, ok: true, note: 'خوب' };
  expect(sent()).toEqual([approval, approval]);
});

test('nothing is decided about what has changed since its manager saw it', async () => {
  show();
  look.mockRejectedValueOnce(new ApiError(409, 'تغییر کرده است.'));
  await press('تأیید');
  expect(sent()).toEqual([]);
  await press('تأیید');
  expect(sent()).toHaveLength(1);
});

test('a typed note waits for its item, and goes with the session', async () => {
  const field = () => screen.queryByPlaceholderText('توضیح برای مدرپ');
  const { unmount } = show();
  await press('+ توضیح');
  fireEvent.changeText(screen.getByPlaceholderText('توضیح برای مدرپ'), 'خوب');
  unmount();
  const { rerender } = render(<DecideBar kind="visit" id={8} look={look} />);
  expect(field()).toBeNull();
  rerender(<DecideBar kind="visit" id={7} look={look} />);
  expect(field()?.props.value).toBe('خوب');
  act(() => void nextSession());
  expect(field()).toBeNull();
});

test('what is typed anew while a note is on its way stays', () => {
  const first = renderHook(() => useNote('ack', 7)).result.current;
  const again = renderHook(() => useNote('ack', 7)).result;
  act(() => again.current.set({ text: 'پاسخ' }));
  act(first.forget);
  expect(again.current.text).toBe('پاسخ');
  act(() => again.current.forget());
  expect(again.current.text).toBe('');
});

test('an item is busy until its page shows what became of it, also when its bar was away', async () => {
  const page = renderHook(() => useApi('/admin/approvals').data);
  const { unmount } = show();
  await pass(1);
  const read = hold();
  await press('تأیید');
  unmount();
  show();
  expect(screen.getByRole('button', { name: 'رد' })).toBeDisabled();
  await press('تأیید');
  expect(sent()).toHaveLength(1);
  await read.answer({});
  expect(screen.getByRole('button', { name: 'رد' })).toBeEnabled();
  page.unmount();
});

test('a month is approved only after a question', async () => {
  show({ kind: 'month' });
  await press('تأیید');
  expect(sent()).toEqual([]);
  await press('تأیید برنامه');
  expect(sent()).toEqual([{ kind: 'month', id: 7, ok: true, note: '' }]);
});

test.each([
  [{ by_define: false, type: 'درخواست تعریف پزشک' }, false],
  [{ type: ' درخواست تعریف پزشک' }, true],
  [{ type: 'درخواست نمونه' }, false],
  [undefined, false],
])('%j asks for a new customer: %s', (item, answer) => {
  expect(isDefine(item)).toBe(answer);
});
