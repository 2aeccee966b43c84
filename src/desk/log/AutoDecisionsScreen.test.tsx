import { screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { AutoDecisionsScreen } from '.';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

test('a filter that isn’t on offer never reads "all"', async () => {
  freshServer();
  get.mockImplementation(async () => ({ reps: [{ id: 4, name: 'سارا' }], days: [] }));
  renderRouter({ index: () => <AutoDecisionsScreen /> }, { initialUrl: '/?rep=17&kind=month' });
  await pass(1000);
  screen.getByText('در این بازه تصمیم خودکاری گرفته نشده است.');
  expect(screen.queryByText(/^همه/)).toBeNull();
});
