import { act, renderHook } from '@testing-library/react-native';
import { ApiError, api, setMode } from '@/core/client';
import { freshServer, get, hold, pass } from '@/core/reads/fakeServer.fixture';
import type { ChatTurn } from './turns';
import type { ChatAnswer, ChatHistory } from './types';
import { type ChatGiven, useChat } from './useChat';

const history: ChatHistory = {
  turns: [
    { id: 1, role: 'user', text: 'قبلی' },
    { id: 2, role: 'assistant', text: 'پاسخ قبلی' },
  ],
  starters: ['از تاریخچه'],
};

/** What the app posts, each call to be ended by the test. */
const post = jest.spyOn(api, 'post');
let end: { answer: (answer: Partial<ChatAnswer>) => Promise<void>; fail: (error: ApiError) => Promise<void> };

beforeEach(() => {
  freshServer();
  get.mockResolvedValue(history);
  post.mockReset().mockImplementation(
    (_path, _body, signal) =>
      new Promise<never>((resolve, reject) => {
        signal?.addEventListener('abort', () => reject(new ApiError(0, 'متوقف شد.')));
        end = {
          answer: (answer) => {
            resolve(answer as never);
            return pass(1);
          },
          fail: (error) => {
            reject(error);
            return pass(1);
          },
        };
      }),
  );
});
afterEach(() => jest.useRealTimers());

async function open(given: ChatGiven = {}, context?: () => unknown) {
  const { result } = renderHook(() => useChat(given, context));
  await pass(1);
  return result;
}
const states = (turns: readonly ChatTurn[]) =>
  turns.slice(2).map((turn) => (turn.role === 'user' ? turn.text : turn.state));

test('one question at a time, also at a double tap', async () => {
  const chat = await open({ customer: 'doctor:5', period: 'month' }, () => ({ note: 'فرم' }));
  act(() => {
    chat.current.ask('  ');
    chat.current.ask(` ${'ا'.repeat(1600)} `);
    chat.current.ask('دوباره');
  });
  expect(post.mock.calls.map(([path, body]) => [path, body])).toEqual([
    [
      '/chat',
      {
        question: 'ا'.repeat(1500),
        customer: 'doctor:5',
        rep: '',
        about: '',
        topic: '',
        period: 'month',
        draft: { note: 'فرم' },
      },
    ],
  ]);
  expect(states(chat.current.turns)).toEqual(['ا'.repeat(1600), 'pending']);
  expect(chat.current).toMatchObject({ busy: true, starters: [] });
  await end.answer({ id: 4, answer: 'پاسخ', suggested: ['بعدی'] });
  expect(chat.current).toMatchObject({ busy: false, starters: ['بعدی'] });
});

test('a stopped or failed question is asked again in its place', async () => {
  const chat = await open();
  act(() => chat.current.ask('سلام'));
  act(() => chat.current.stop());
  await pass(1);
  expect(states(chat.current.turns)).toEqual(['سلام', 'stopped']);
  expect(chat.current.starters).toEqual(['از تاریخچه']);

  const { key } = chat.current.turns[3] as ChatTurn;
  act(() => chat.current.retry(key, 'سلام'));
  await end.fail(new ApiError(502, 'نشد'));
  expect(chat.current.turns[3]).toMatchObject({ key, state: 'error', error: 'نشد' });

  act(() => chat.current.retry(key, 'سلام'));
  // cut off on its way
  await end.answer({});
  expect(chat.current.turns[3]).toMatchObject({ key, state: 'error' });
  expect(post).toHaveBeenCalledTimes(3);
});

test('an answer that comes with the history ends the wait, though its own call hangs', async () => {
  const chat = await open();
  act(() => chat.current.ask('سلام'));
  const turns = [
    ...(history.turns ?? []),
    { id: 3, role: 'user' as const, text: 'سلام' },
    { id: 4, role: 'assistant' as const, text: 'رسید' },
  ];
  get.mockResolvedValue({ ...history, turns });
  act(() => void chat.current.history.refetch());
  await pass(1);
  expect(states(chat.current.turns)).toEqual(['سلام', 'done']);
  expect(chat.current.busy).toBe(false);
});

test('an earlier answer to the same question, which the phone had not read yet, is not taken for the new one', async () => {
  const first = renderHook(() => useChat({}));
  await pass(1);
  first.unmount();
  const read = hold();
  const chat = await open();
  act(() => chat.current.ask('سلام'));
  const earlier = [
    { id: 3, role: 'user' as const, text: 'سلام' },
    { id: 4, role: 'assistant' as const, text: 'پاسخ دیروز' },
  ];
  await read.answer({ turns: [...(history.turns ?? []), ...earlier] });
  expect(states(chat.current.turns)).toEqual(['سلام', 'done', 'سلام', 'pending']);
  await end.answer({ id: '6', answer: 'پاسخ امروز' } as never);
  expect(chat.current.turns.at(-1)).toMatchObject({ r: { answer: 'پاسخ امروز' } });
});

test('a conversation that is opened again shows what was asked last, before the server has told it', async () => {
  const first = renderHook(() => useChat({}));
  await pass(1);
  act(() => first.result.current.ask('سلام'));
  first.unmount();
  await end.answer({ id: 4, answer: 'پاسخ', actions: null, table: null });
  hold();
  const chat = await open();
  expect(chat.current.turns).toMatchObject([{}, {}, { text: 'سلام' }, { r: { id: 4, answer: 'پاسخ' } }]);
});

test('an answer that comes once the user works in the other mode stays out of the conversation there', async () => {
  const first = await open();
  act(() => first.current.ask('سلام'));
  setMode('rep');
  const chat = await open();
  await end.answer({ id: 4, answer: 'پاسخ' });
  setMode('manager');
  expect(chat.current.turns).toHaveLength(2);
});

test('an answer that was still coming when the user left is looked for until it is there', async () => {
  const asked = [...(history.turns ?? []), { id: 3, role: 'user' as const, text: 'سلام' }];
  get.mockResolvedValue({ turns: asked });
  const chat = await open();
  expect(states(chat.current.turns)).toEqual(['سلام', 'awaited']);
  await pass(4_000);
  expect(get).toHaveBeenCalledTimes(2);
  get.mockResolvedValue({ turns: [...asked, { id: 4, role: 'assistant', text: 'رسید' }] });
  await pass(4_000);
  expect(states(chat.current.turns)).toEqual(['سلام', 'done']);
  await pass(60_000);
  expect(get).toHaveBeenCalledTimes(3);
});

test('what the server keeps of a conversation that was started afresh still shows', async () => {
  const chat = await open();
  act(() => void chat.current.restart());
  await end.answer({});
  expect(chat.current.turns).toHaveLength(2);
});

test('nothing is asked while a conversation ends, and the old one is gone even when the new one cannot be read', async () => {
  const chat = await open();
  act(() => chat.current.ask('سلام'));
  await end.answer({ id: 4, answer: 'پاسخ', suggested: ['بعدی'] });

  act(() => void chat.current.restart());
  act(() => chat.current.ask('حالا؟'));
  expect(post).toHaveBeenCalledTimes(2);
  expect(chat.current).toMatchObject({ busy: true, restarting: true });

  const read = hold();
  await end.answer({});
  expect(chat.current).toMatchObject({ turns: [], restarting: true });
  await read.fail(404);
  expect(chat.current).toMatchObject({ turns: [], starters: ['از تاریخچه'], busy: false });
});

test.each([null, { turns: [null] }])('a history of %j is an empty one', async (nothing) => {
  get.mockResolvedValue(nothing);
  expect((await open()).current.turns).toEqual([]);
});

test('a refused restart leaves everything as it was', async () => {
  const chat = await open();
  let refusal: unknown;
  act(() => {
    chat.current.restart().catch((error) => {
      refusal = error;
    });
  });
  await end.fail(new ApiError(500, 'نشد'));
  expect(refusal).toMatchObject({ status: 500 });
  expect(chat.current.turns).toHaveLength(2);
  expect(get).toHaveBeenCalledTimes(1);
});

test('after a restart the history is read anew, not taken from a first read under way', async () => {
  const first = hold();
  const chat = await open();
  act(() => chat.current.ask('سلام'));
  await end.answer({ id: 4, answer: 'پاسخ' });
  act(() => void chat.current.restart());
  get.mockResolvedValue({ turns: [], starters: ['تازه'] });
  await end.answer({});
  await first.answer(history);
  await pass(1);
  expect(chat.current).toMatchObject({ turns: [], starters: ['تازه'], restarting: false });
});
