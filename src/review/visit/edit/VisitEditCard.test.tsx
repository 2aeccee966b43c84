import { fireEvent, render, screen } from '@testing-library/react-native';
import { ApiError, api } from '@/core/client';
import { ConfirmProvider } from '@/core/prompts';
import { freshServer, pass } from '@/core/reads/fakeServer.fixture';
import { exampleVisit } from '../example.fixture';
import { VisitEditCard } from './VisitEditCard';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('./EditSheet', () => ({}));

const post = jest.spyOn(api, 'post');

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

test('a visit that is found to be gone leaves its page, after an answer that was lost', async () => {
  const onGone = jest.fn();
  render(
    <ConfirmProvider>
      <VisitEditCard
        d={{ v: exampleVisit, edit: { can_edit: true, can_withdraw: true } }}
        onTyped={() => {}}
        onGone={onGone}
      />
    </ConfirmProvider>,
  );
  const withdraw = async (status: number) => {
    post.mockRejectedValueOnce(new ApiError(status, 'نشد'));
    fireEvent.press(screen.getByRole('button', { name: 'حذف' }));
    fireEvent.press(screen.getByRole('button', { name: 'حذف ویزیت' }));
    await pass(1000);
  };
  await withdraw(0);
  expect(onGone).not.toHaveBeenCalled();
  await withdraw(404);
  expect(onGone).toHaveBeenCalledTimes(1);
});
