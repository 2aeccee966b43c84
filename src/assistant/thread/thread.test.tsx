import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ApiError, api, nextSession } from '@/core/client';
import { markNet } from '@/core/client/offline';
import { addDays, isoDay, jdate } from '@/core/format';
import { AnswerTools } from '../answer/AnswerTools';
import { storedTurns } from '../conversation/turns';
import type { ChatAction } from '../conversation/types';
import { ActionButton } from './ActionButton';
import { actionTitle } from './actionTitle';
import { ChatThread } from './ChatThread';

const post = jest.spyOn(api, 'post');
const mockToast = jest.fn();
jest.mock('@/core/toast', () => ({ useToast: () => mockToast }));
jest.mock('@/services/session', () => ({ useUser: () => ({ id: '7' }) }));
jest.mock('@/platform/files', () => ({ files: { readText: async () => null, writeText: async () => {} } }));

beforeEach(() => {
  mockToast.mockReset();
  post.mockReset().mockResolvedValue({ message: 'ثبت شد.' });
});

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

const followup: ChatAction = { type: 'add_followup', action: 'ارسال مقاله', due_days: 10 };
const visit: ChatAction = { type: 'plan_visit', days: 0 };

test.each<[ChatAction, string]>([
  [followup, '➕ پیگیری: ارسال مقاله (۱۰ روز)'],
  [{ type: 'add_followup', action: 'تماس' }, '➕ پیگیری: تماس'],
  [visit, '📅 افزودن به برنامه: امروز'],
  [{ ...visit, days: 1, label: 'دکتر کریمی' }, '📅 دکتر کریمی: فردا'],
  [{ type: 'plan_visit', label: 'دکتر کریمی' }, '📅 دکتر کریمی'],
  [{ ...visit, days: 4 }, `📅 افزودن به برنامه: ${jdate(addDays(isoDay(), 4), true)}`],
])('%j', (action, title) => {
  expect(actionTitle(action, isoDay())).toBe(title);
});

test.each<[what: string, action: ChatAction, customer: string, asked: string | null, end: string]>([
  ['for the customer of the conversation', followup, 'doctor:5', 'doctor:5', '✓ ثبت شد.'],
  ['for a customer of its own', { ...visit, customer: 'pharmacy:2' }, '', 'pharmacy:2', '✓ ثبت شد.'],
  ['for nobody', visit, '', null, '⚠️ این اقدام به مشتری مشخص نیاز دارد.'],
])('an offered action %s', async (_, action, customer, asked, end) => {
  render(<ActionButton name={null} action={action} customer={customer} onAction={() => false} />);
  await press(actionTitle(action, isoDay()));
  screen.getByText(end);
  expect(screen.queryByRole('button')).toBeNull();
  expect(post.mock.calls).toEqual(asked ? [['/chat/action', { customer: asked, action }]] : []);
});

test('an action that its screen takes over is not sent', async () => {
  render(<ActionButton name="7.0" action={followup} customer="doctor:5" onAction={() => 'در فرم است.'} />);
  await press(actionTitle(followup, isoDay()));
  screen.getByText('✓ در فرم است.');
  expect(post).not.toHaveBeenCalled();
});

test('an action that was taken is not offered again, nor while its answer is on its way, also after a new sign-in', async () => {
  let answer = (_: unknown) => {};
  post.mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  const offer = <ActionButton name="12.0" action={visit} customer="doctor:5" onAction={undefined} />;
  const open = async () => {
    const { unmount } = render(offer);
    await act(async () => {});
    return unmount;
  };
  const leave = await open();
  await press(actionTitle(visit, isoDay()));
  leave();
  nextSession();

  const leaveAgain = await open();
  await press(actionTitle(visit, isoDay()));
  expect(post).toHaveBeenCalledTimes(1);
  leaveAgain();
  await act(async () => answer({ message: 'در برنامه است.' }));
  await open();
  screen.getByText('✓ در برنامه است.');
});

test('an action whose answer was lost is offered again only with the word that it may be done', async () => {
  const offer = <ActionButton name="13.0" action={visit} customer="doctor:5" onAction={undefined} />;
  // then it is tried without a connection, after the session's end, and too often: that says nothing of the first time
  for (const [hasNet, status] of [
    [true, 0],
    [false, 0],
    [true, 401],
    [true, 429],
  ] as const) {
    markNet(hasNet);
    post.mockRejectedValueOnce(new ApiError(status, 'نشد', { cause: 'unreachable' }));
    const { unmount } = render(offer);
    await act(async () => {});
    await press(actionTitle(visit, isoDay()));
    expect(screen.queryByRole('button')).toBeNull();
    unmount();
  }
  markNet(true);
  // who leaves while it is tried again, and comes back, has to wait
  let answer = (_: unknown) => {};
  post.mockReset().mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const { unmount } = render(offer);
  await press(actionTitle(visit, isoDay()));
  screen.getByText(/^⚠️ .*شاید انجام شده باشد/);
  unmount();
  render(offer);
  await press(actionTitle(visit, isoDay()));
  expect(post).toHaveBeenCalledTimes(1);
  await act(async () => answer({ message: 'ثبت شد.' }));
  screen.getByText('✓ ثبت شد.');
  expect(screen.queryByRole('button')).toBeNull();
});

test('an answer without text, lists and table takes nothing else away', () => {
  const nothing = { text: null, sources: null, actions: null, table: null };
  const turns = storedTurns([
    { id: 1, role: 'user', ...nothing },
    { id: 2, role: 'assistant', ...nothing },
    { id: 4, role: 'assistant', ...nothing, text: 'پاسخ', sources: [null as never, 'تقویم'] },
  ]);
  const table = { title: null, total: null, columns: null, rows: null };
  turns.push({ key: 't', role: 'answer', q: '', state: 'done', r: { answer: 'جدول', table } });
  render(<ChatThread turns={turns} starters={[]} onAsk={jest.fn()} busy={false} customer="" />);
  for (const text of ['پاسخ', 'تقویم', 'جدول']) screen.getByText(text);
});

test('one rating at a time, and a failed one is taken back', async () => {
  let refuse = (_: unknown) => {};
  post.mockImplementationOnce(
    () =>
      new Promise((_, reject) => {
        refuse = reject;
      }),
  );
  render(<AnswerTools id={7} text="پاسخ" feedback={1} />);
  const bad = () => screen.getByRole('button', { name: 'پاسخ مفید نبود' });
  await press('پاسخ مفید نبود');
  await press('پاسخ مفید بود');
  expect(post.mock.calls).toEqual([['/chat/7/feedback', { useful: false }]]);
  expect(bad()).toBeSelected();
  await act(async () => refuse(new ApiError(500, 'نشد')));
  expect(mockToast).toHaveBeenCalledWith('نشد', 'red');
  expect(bad()).not.toBeSelected();

  await press('پاسخ مفید نبود');
  fireEvent.changeText(screen.getByPlaceholderText(/چه چیزی/), ' عدد غلط بود ');
  await press('ارسال');
  expect(post).toHaveBeenLastCalledWith('/chat/7/feedback', { useful: false, note: 'عدد غلط بود' });
  expect(screen.queryByPlaceholderText(/چه چیزی/)).toBeNull();
});
