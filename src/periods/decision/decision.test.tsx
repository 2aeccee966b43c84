import { fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '@/core/client';
import { ConfirmProvider } from '@/core/prompts';
import { freshServer, pass } from '@/core/reads/fakeServer';
import { PlanningDecide } from './PlanningDecide';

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

const press = async (name: string, at = 0) => {
  fireEvent.press(screen.getAllByRole('button', { name })[at] as never);
  await pass(1);
};
const sent = () => post.mock.calls.map(([, body]) => body);

test('a change is rejected only with a reason, and tells who waits for that', async () => {
  const onDone = jest.fn();
  render(<PlanningDecide kind="selection_change" id={4} onDone={onDone} />);
  await press('رد');
  expect(screen.getByRole('button', { name: 'ثبت رد' })).toBeDisabled();
  fireEvent.changeText(screen.getByPlaceholderText('علت رد (الزامی)'), ' دور است ');
  await press('ثبت رد');
  expect(sent()).toEqual([{ kind: 'selection_change', id: 4, ok: false, note: 'دور است' }]);
  expect(onDone).toHaveBeenCalledWith(false);
});

test('a selection beyond the capacity is approved only after a question', async () => {
  render(
    <ConfirmProvider>
      <PlanningDecide kind="selection" id={5} warn="۱۰ ویزیت بیش از ظرفیت" />
    </ConfirmProvider>,
  );
  await press('تأیید');
  screen.getByText('۱۰ ویزیت بیش از ظرفیت');
  expect(sent()).toEqual([]);
  await press('تأیید', 1);
  expect(sent()).toEqual([{ kind: 'selection', id: 5, ok: true, note: '' }]);
});
