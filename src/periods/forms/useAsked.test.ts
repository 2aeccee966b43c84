import { act, renderHook } from '@testing-library/react-native';
import { api } from '@/core/client';
import { useAsked } from './useAsked';

const post = jest.spyOn(api, 'post');
const answers: ((answer: unknown) => void)[] = [];

beforeEach(() => {
  jest.useFakeTimers();
  answers.length = 0;
  post.mockReset().mockImplementation(() => new Promise((done) => void answers.push(done)));
});
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
const answer = (at: number, text: string) => act(async () => answers[at]?.(text));

test('the server is asked once typing has paused, and only its newest answer counts', async () => {
  const { result, rerender } = renderHook((text: string) => useAsked<string>('/check', text, 600), {
    initialProps: '',
  });
  rerender('1');
  await wait(500);
  rerender('2');
  await wait(599);
  expect(post).not.toHaveBeenCalled();
  await wait(1);
  expect(post.mock.calls).toEqual([['/check', 2]]);
  rerender('3');
  await answer(0, 'late');
  expect(result.current).toMatchObject({ now: undefined, latest: undefined, isAsking: true });
  await wait(600);
  await answer(1, 'three');
  expect(result.current).toMatchObject({ now: { answer: 'three' }, isAsking: false });
  // nothing to ask about: what was said of it goes, the last answer stays at hand
  rerender('');
  expect(result.current).toMatchObject({ now: undefined, latest: { answer: 'three' }, isAsking: false });
  await wait(5000);
  expect(post).toHaveBeenCalledTimes(2);
});
