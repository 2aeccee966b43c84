import { renderHook } from '@testing-library/react-native';
import { ApiError } from '@/core/client';
import { markStale } from '@/core/reads';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { useAiRuns } from './useAiRuns';

const mockToast = jest.fn();
jest.mock('@/core/toast', () => ({ useToast: () => mockToast }));

const run = (id: number, status: string) => ({ id, status, status_fa: status });

beforeEach(() => {
  freshServer();
  mockToast.mockClear();
});
afterEach(() => jest.useRealTimers());

/** What is shown after each answer, the first at once and the others as the page asks again. */
async function watch(...answers: (object | ApiError)[]) {
  for (const answer of answers)
    if (answer instanceof ApiError) get.mockRejectedValueOnce(answer);
    else get.mockResolvedValueOnce(answer);
  const { result } = renderHook(() => useAiRuns(7, ['/requests/7']));
  const shown: string[] = [];
  for (const _ of answers) {
    await pass(shown.length ? 15_000 : 1);
    shown.push(result.current.map(({ id, status }) => `${id} ${status}`).join());
  }
  return shown;
}

test('a run that ends and leaves is told of, and neither a failure nor an odd answer ends it', async () => {
  const waiting = { runs: [run(1, 'queued')] };
  const shown = await watch(waiting, new ApiError(500, 'نشد'), {}, { runs: [run(1, 'running')] });
  expect(shown).toEqual(['1 queued', '1 queued', '1 queued', '1 running']);
  expect(mockToast).not.toHaveBeenCalled();
  get.mockResolvedValue({ runs: [] });
  await pass(15_000);
  expect(mockToast).toHaveBeenCalledTimes(1);
  const asked = get.mock.calls.length;
  await pass(60_000);
  expect(get.mock.calls.length).toBe(asked);
});

test('a run that ends and stays is only shown, as is one that had ended before', async () => {
  const ended = [run(1, 'flagged'), run(2, 'done')];
  expect(await watch({ runs: [run(1, 'running'), run(2, 'done')] }, { runs: ended })).toEqual([
    '1 running,2 done',
    '1 flagged,2 done',
  ]);
  // used or put aside
  get.mockResolvedValue({ runs: [run(1, 'flagged')] });
  await markStale(['/records/7']);
  await pass(1);
  expect(mockToast).not.toHaveBeenCalled();
});
