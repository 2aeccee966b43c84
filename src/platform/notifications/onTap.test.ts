import * as library from 'expo-notifications';
import { notifications } from '.';

jest.mock('expo-notifications', () => ({
  DEFAULT_ACTION_IDENTIFIER: 'default',
  getLastNotificationResponse: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(),
}));

const response = (data: object, actionIdentifier = 'default') =>
  ({ actionIdentifier, notification: { request: { content: { data } } } }) as library.NotificationResponse;

test('the tap that started the app is told once, then each later one', () => {
  let last: library.NotificationResponse | null = response({ url: '/first' });
  let tap = (_: library.NotificationResponse) => {};
  const remove = jest.fn();
  jest.mocked(library.getLastNotificationResponse).mockImplementation(() => last);
  jest.mocked(library.clearLastNotificationResponse).mockImplementation(() => {
    last = null;
  });
  jest.mocked(library.addNotificationResponseReceivedListener).mockImplementation((told) => {
    tap = (next) => {
      last = next;
      told(next);
    };
    return { remove };
  });
  const told: unknown[] = [];
  const stop = notifications.onTap((data) => told.push(data.url));
  tap(response({ url: '/second' }));
  tap(response({ url: '/dismissed' }, 'other'));
  stop();
  expect(remove).toHaveBeenCalled();

  notifications.onTap((data) => told.push(data.url));
  expect(told).toEqual(['/first', '/second']);
});
