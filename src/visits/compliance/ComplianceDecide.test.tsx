import { fireEvent, render, screen } from '@testing-library/react-native';
import { ApiError, api } from '@/core/client';
import { ConfirmProvider } from '@/core/prompts';
import { freshServer, pass } from '@/core/reads/fakeServer.fixture';
import { ComplianceDecide } from '.';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const post = jest.spyOn(api, 'post');

beforeEach(() => {
  freshServer();
  post.mockReset().mockResolvedValue({ message: 'شد' });
});
afterEach(() => jest.useRealTimers());

const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await pass(500);
};
const ESCALATE = 'ارجاع به واحد پزشکی / PV';

const look = jest.fn(async () => {});

test('a review closes at once, an escalation after a question, and a failure keeps the note', async () => {
  render(
    <ConfirmProvider>
      <ComplianceDecide id={7} look={look} />
    </ConfirmProvider>,
  );
  await press(ESCALATE);
  await press('انصراف');
  expect(post).not.toHaveBeenCalled();

  // the analysis has found more since
  look.mockRejectedValueOnce(new ApiError(409, 'تغییر کرده است'));
  await press('بررسی شد');
  expect(post).not.toHaveBeenCalled();

  await press('یادداشت');
  fireEvent.changeText(screen.getByPlaceholderText('یادداشت بررسی (اختیاری)'), ' زنگ زدم ');
  post.mockRejectedValueOnce(new ApiError(500, 'نشد'));
  await press('بررسی شد');
  await press(ESCALATE);
  await press('ثبت ارجاع');
  expect(post.mock.calls).toEqual([
    ['/admin/compliance/7', { status: 'reviewed', note: 'زنگ زدم' }],
    ['/admin/compliance/7', { status: 'escalated', note: 'زنگ زدم' }],
  ]);
});
