import { screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import { NotificationsScreen } from './NotificationsScreen';

jest.mock('@/services/session', () => ({ useAuth: () => ({ openLink: jest.fn() }) }));

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

const row = {
  id: 1,
  title: 'پیام همگانی',
  body: null,
  link: null,
  read_at: null,
  created_at: '2025-06-01 10:00:00',
};

test.each([
  [{ rows: null, unread: null }, 'اعلانی نیست.'],
  [
    {
      rows: [
        { ...row, title: null },
        { ...row, id: 2 },
      ],
    },
    'پیام همگانی',
  ],
])('%j shows %s', async (answer, text) => {
  get.mockResolvedValue(answer);
  renderRouter({ index: NotificationsScreen });
  await pass(10);
  screen.getByText(text);
});
