import { act, render, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { markNet } from '@/core/client/offline';
import { freshServer, get, pass } from './fakeServer.fixture';
import { NetRecovery } from './NetRecovery';
import { useApi } from './useApi';

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

const probes = () => get.mock.calls.filter(([path]) => path === '/app-version').length;
const reads = () => get.mock.calls.length - probes();

test('asks for the server while it is away, then reads again what is on screen', async () => {
  const appState = jest.spyOn(AppState, 'addEventListener');
  render(<NetRecovery />);
  renderHook(() => useApi('/rep/home', {}, { staleTime: Number.POSITIVE_INFINITY }).data);
  await pass(60_000);
  expect([probes(), reads()]).toEqual([0, 1]);

  act(() => markNet(false));
  await pass(2000);
  expect(probes()).toBe(1);
  await pass(28_000);
  expect(probes()).toBe(3);
  act(() => appState.mock.lastCall?.[1]('active'));
  expect(probes()).toBe(4);
  expect(get).toHaveBeenLastCalledWith('/app-version', undefined, 8000);

  act(() => markNet(true));
  await pass(60_000);
  expect([probes(), reads()]).toEqual([4, 2]);
});

test('a read that fails as the phone wakes up costs seconds', async () => {
  const appState = jest.spyOn(AppState, 'addEventListener');
  render(<NetRecovery />);
  act(() => appState.mock.lastCall?.[1]('active'));
  expect(probes()).toBe(0);
  act(() => markNet(false));
  await pass(1900);
  expect(probes()).toBe(0);
  await pass(100);
  expect(probes()).toBe(1);
});
