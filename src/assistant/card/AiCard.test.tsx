import { fireEvent, screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { ApiError } from '@/core/client';
import { freshServer, get, hold, pass } from '@/core/reads/fakeServer.fixture';
import { T } from '@/core/text';
import { AiCard } from './AiCard';

interface Analysis {
  text: string;
  about?: string;
}

beforeEach(freshServer);

test('a stored analysis stays until a new one comes; a failure is told in Persian', async () => {
  get.mockImplementation(async (path) => (path === '/chat' ? { turns: [], starters: [] } : { text: 'تازه' }));
  renderRouter({
    index: () => (
      <AiCard<Analysis>
        title="تحلیل"
        path="/admin/team-ai"
        query={{ period: '30' }}
        last={{ text: 'قدیمی', about: 'team:1' }}
        waiting="در حال تحلیل…"
        invitation="هنوز تحلیلی نیست."
      >
        {({ text }) => <T>{text}</T>}
      </AiCard>
    ),
  });
  await pass(10);
  screen.getByText('قدیمی');
  screen.getByText('پرسش درباره این تحلیل');

  const asked = hold();
  fireEvent.press(screen.getByText('تحلیل تازه'));
  await pass(10);
  screen.getByText('در حال تحلیل…');
  expect(screen.queryByText('قدیمی')).toBeNull();
  expect(screen.queryByText('پرسش درباره این تحلیل')).toBeNull();
  await asked.fail(500);
  screen.getByText('نشد');

  get.mockRejectedValueOnce(new ApiError(502, 'Bad Gateway'));
  fireEvent.press(screen.getByText('تحلیل تازه'));
  await pass(10);
  screen.getByText('تحلیل هوشمند در دسترس نیست. لطفاً دوباره تلاش کنید.');
  screen.getByText('پرسش درباره این تحلیل');

  fireEvent.press(screen.getByText('تحلیل تازه'));
  await pass(10);
  screen.getByText('تازه');
  // the new one can't be asked about
  expect(screen.queryByText('پرسش درباره این تحلیل')).toBeNull();
});
