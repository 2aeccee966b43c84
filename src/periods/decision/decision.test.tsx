import { fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '@/core/client';
import { ConfirmProvider } from '@/core/prompts';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import type { PeriodSelection } from '@/periods/model';
import { PlanningDecide } from './PlanningDecide';
import { selectionAsSeen } from './review/selectionAsSeen';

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

const look = async () => {};
const press = async (name: string, at = 0) => {
  fireEvent.press(screen.getAllByRole('button', { name })[at] as never);
  await pass(1);
};
const sent = () => post.mock.calls.map(([, body]) => body);

test('a change is rejected only with a reason, and tells who waits for that', async () => {
  const onDone = jest.fn();
  render(<PlanningDecide kind="selection_change" id={4} look={look} onDone={onDone} />);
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
      <PlanningDecide kind="selection" id={5} look={look} warn="۱۰ ویزیت بیش از ظرفیت" />
    </ConfirmProvider>,
  );
  await press('تأیید');
  screen.getByText('۱۰ ویزیت بیش از ظرفیت');
  expect(sent()).toEqual([]);
  await press('تأیید', 1);
  expect(sent()).toEqual([{ kind: 'selection', id: 5, ok: true, note: '' }]);
});

const seen = {
  state: { status: 'submitted' },
  capacity: { left: 30, over: false },
  doctors: [
    { cid: 1, required: 6, done: 2 },
    { cid: 2, required: 3, done: 0 },
  ],
} as unknown as PeriodSelection;

test.each<[string, boolean, Partial<PeriodSelection>]>([
  ['the rep has visited a doctor', true, { doctors: seen.doctors.map((one) => ({ ...one, done: 3 })) }],
  ['the doctors come in another order', true, { doctors: [...seen.doctors].reverse() }],
  ['a doctor is gone', false, { doctors: seen.doctors.slice(1) }],
  ['it is beyond the capacity by now', false, { capacity: { ...seen.capacity, over: true } }],
])('when %s, what the manager decides goes out: %s', async (_, may, now) => {
  get.mockResolvedValue({ ...seen, ...now });
  const looked = await selectionAsSeen(5, seen).then(
    () => true,
    () => false,
  );
  expect(looked).toBe(may);
});
