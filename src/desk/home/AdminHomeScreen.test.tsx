import { fireEvent, screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { ApiError } from '@/core/client';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { AdminHomeScreen } from '.';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/services/session', () => ({ useUser: () => ({ role: 'manager' }) }));

const choices = [
  { line: 'CNS', label: 'پاییز CNS' },
  { line: 'Cardio', label: 'پاییز Cardio' },
];

/** The home over the chosen line's planning period, which then can't be read again. */
async function afterFailure(status: number) {
  freshServer();
  let isLost = false;
  const asked: unknown[] = [];
  get.mockImplementation(async (path, query = {}) => {
    if (path !== '/admin/home') return path === '/me' ? { pending_n: 0 } : [];
    const { period, line } = query;
    if (period === 'plan') asked.push(line);
    if (isLost) throw new ApiError(status, 'نشد');
    return { period: { key: period, label: '', line: line ?? 'CNS', choices } };
  });
  renderRouter({ index: () => <AdminHomeScreen /> });
  const choose = async (name: string) => {
    fireEvent.press(screen.getByText(name));
    await pass(20_000);
  };
  await pass(1000);
  await choose('دوره برنامه');
  isLost = true;
  await choose('پاییز Cardio');
  isLost = false;
  await choose('این ماه');
  await choose('دوره برنامه');
  return asked.at(-1);
}

test('the chosen line is asked for again after a lost answer, but not once the server has failed with it', async () => {
  expect(await afterFailure(0)).toBe('Cardio');
  expect(await afterFailure(404)).toBeUndefined();
  expect(await afterFailure(500)).toBeUndefined();
});
