import { fireEvent, render, screen } from '@testing-library/react-native';
import { ApiError, api } from '@/core/client';
import { freshServer, pass } from '@/core/reads/fakeServer.fixture';
import type { EventRecord } from '../types';
import { InviteSheet } from './InviteSheet';
import { SetSheet } from './SetSheet';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/records/definitions/keeper', () => ({ useDefs: () => undefined }));
jest.mock('@/core/pages', () => ({ usePageInFront: () => true }));
jest.mock('@/services/session', () => ({ useUser: () => ({ id: '7' }) }));
jest.mock('@/services/customers', () => ({
  ...jest.requireActual('@/services/customers/reference'),
  CustomerPicker: 'CustomerPicker',
}));

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

const event = { id: 7, kind: 'nf', status: 'planned', date: '2030-05-01', can_set: true } as EventRecord;
const heard = { onClose() {}, onTyped() {} };
const guest = { id: 1, name: 'سارا محبی', cat: 'invited' };

test.each([
  ['the day', <SetSheet key="set" event={event} {...heard} />, 'ثبت', 'فردا'],
  [
    'an invitation',
    <InviteSheet key="invite" id={7} rows={[guest]} isApproved={false} isOver={false} {...heard} />,
    'ذخیره',
    'برداشتن سارا محبی',
  ],
])('%s isn’t changed while it is being saved: that would be lost', async (_, sheet, save, change) => {
  const waiting = () => new Promise<never>(() => {});
  jest.spyOn(api, 'put').mockImplementation(waiting);
  jest.spyOn(api, 'patch').mockImplementation(waiting);
  render(sheet);
  await pass(500);
  const button = screen.getByRole('button', { name: change });
  const drawn = () => JSON.stringify(button.props.accessibilityState);
  const before = drawn();
  fireEvent.press(screen.getByRole('button', { name: save }));
  await pass(1);
  fireEvent.press(button);
  expect(drawn()).toBe(before);
});

test('a refusal of the invitations stands in their sheet, though it names no field', async () => {
  jest.spyOn(api, 'patch').mockRejectedValue(new ApiError(422, 'شمارشان بیشتر نمی‌شود.', { code: 'field' }));
  render(<InviteSheet id={7} rows={[guest]} isApproved isOver={false} {...heard} />);
  fireEvent.press(screen.getByRole('button', { name: 'ذخیره' }));
  await pass(500);
  expect(screen.getByText('شمارشان بیشتر نمی‌شود.')).toBeTruthy();
});
