import { render, screen } from '@testing-library/react-native';
import { addDays, isoDay } from '@/core/format';
import { markStale } from '@/core/reads';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { PeriodsAdminScreen } from './PeriodsAdminScreen';

jest.mock('@/core/layout', () => {
  const { View } = jest.requireActual('react-native');
  return { ...jest.requireActual('@/core/layout'), Screen: View };
});

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

const period = (id: number) => ({
  period: { id, title: `دوره ${id}`, start: isoDay(), end: addDays(isoDay(), 30), select_end: isoDay() },
  counts: {},
  reps: Array.from({ length: 40 }, (_, at) => ({ rep: { id: at, name: `مدرپ ${id}` }, status: 'draft' })),
});

test('a big company’s periods come a few reps at a time, and none moves what stands above it', async () => {
  get.mockImplementation(async (path) =>
    path === '/admin/periods' ? { periods: [1, 2, 3].map(period), draft: {} } : {},
  );
  render(<PeriodsAdminScreen />);
  const reps = () => [1, 2, 3].map((id) => screen.queryAllByText(`مدرپ ${id}`).length);
  let before = [0, 0, 0];
  while (before[2] !== 40) {
    await pass(1);
    const now = reps();
    const drawn = now.reduce((sum, count, at) => sum + count - (before[at] ?? 0), 0);
    expect(drawn).toBeGreaterThan(0);
    expect(drawn).toBeLessThan(30);
    for (const at of [0, 1]) if (now[at + 1]) expect(now[at]).toBe(40);
    before = now;
  }
});

test('periods that are opened later stand beside all others', async () => {
  let ids = [1];
  get.mockImplementation(async (path) =>
    path === '/admin/periods' ? { periods: ids.map(period), draft: {} } : {},
  );
  render(<PeriodsAdminScreen />);
  for (ids of [[1], [2, 1], [3, 2, 1]]) {
    void markStale(['/admin/periods']);
    await pass(1000);
    expect(ids.filter((id) => !screen.queryByText(`دوره ${id}`))).toEqual([]);
  }
});
