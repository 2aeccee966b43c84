import { screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { ApiError } from '@/core/client';
import { markStale } from '@/core/reads';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { TypeEditScreen } from '.';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

test('a type that couldn’t be read can be read again, whatever becomes of the catalogue', async () => {
  freshServer();
  let isLost = false;
  get.mockImplementation(async (path) => {
    if (isLost || path !== '/admin/types') throw new ApiError(500, 'نشد');
    return {};
  });
  renderRouter({ index: () => <TypeEditScreen /> }, { initialUrl: '/?code=sample' });
  await pass(20_000);
  screen.getByText('تلاش دوباره');
  isLost = true;
  void markStale(['/admin/types']);
  await pass(20_000);
  screen.getByText('تلاش دوباره');
});
