import { act, fireEvent, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { api } from '@/core/client';
import { freshServer, get, hold, pass } from '@/core/reads/fakeServer.fixture';
import { ChatScreen } from '../screen/ChatScreen';
import { FollowUp } from './FollowUp';

jest.mock('@/services/session', () => ({ useUser: () => ({ role: 'rep' }) }));

const post = jest.spyOn(api, 'post');
const stored = { turns: [], starters: ['یک', 'دو', 'سه', 'چهار'], about: { label: 'ویزیت ۱۷' } };

const serve = (history: object) =>
  get.mockImplementation(async (path) =>
    path === '/chat' ? history : { c: { ctype: 'doctor', title: 'دکتر کریمی' } },
  );

beforeEach(() => {
  freshServer();
  serve(stored);
  post.mockReset().mockImplementation(() => new Promise(() => {}));
});
afterEach(() => jest.useRealTimers());

async function open(box = <FollowUp about="visit:17" />) {
  const app = renderRouter({ _layout: () => <Stack />, index: () => box, chat: ChatScreen });
  await pass(10);
  return app;
}

test('a question from the box is asked once, as soon as its conversation is there', async () => {
  const app = await open();
  expect(screen.queryByText('چهار')).toBeNull();
  // the assistant reads the history again; what the box has read is enough to ask
  hold();
  fireEvent.changeText(screen.getByPlaceholderText('پرسش خود را بنویسید …'), ' چرا؟ ');
  fireEvent.press(screen.getByText('ارسال'));
  await pass(100);
  expect(app.getSearchParams()).toEqual({ about: 'visit:17', q: undefined });
  expect(post.mock.calls.map(([path, body]) => [path, body])).toEqual([
    ['/chat', { question: 'چرا؟', customer: '', rep: '', about: 'visit:17', topic: '', draft: null }],
  ]);
});

test('back from the assistant, the box knows what was asked there', async () => {
  const app = await open(<FollowUp compact about="nba:3" customer="doctor:5" />);
  fireEvent.press(screen.getByText('پرسش دیگر ←'));
  await pass(100);
  expect(app.getPathnameWithParams()).toBe('/chat?about=nba%3A3&customer=doctor%3A5');
  expect(post).not.toHaveBeenCalled();
  serve({ ...stored, turns: [{ id: 1, role: 'user', text: 'چرا؟' }] });
  act(() => router.back());
  await pass(100);
  screen.getByText('ادامه گفتگو (۱ پرسش) ←');
});

test('without its history there is no box', async () => {
  const read = hold();
  await open();
  await read.fail(500);
  expect(screen.queryByText('پرسش بیشتر از دستیار')).toBeNull();
});
