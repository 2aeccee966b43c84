import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { type Account, nextSession } from '@/core/client';
import { readPref, writePref } from '@/core/theme';
import { notifications } from '@/platform/notifications';
import type { WeeklyNotice } from '@/platform/notifications/types';
import { useAuth } from '@/services/session';
import { cancel, Reminders, RemindersCard, schedule } from '.';
import { setRemindersOn } from './preference';

jest.mock('@/platform/notifications', () => ({ notifications: {} }));
jest.mock('@/services/session', () => ({ useAuth: jest.fn() }));
jest.mock('@/core/theme', () => ({
  ...jest.requireActual('@/core/theme'),
  readPref: jest.fn(async () => null),
  writePref: jest.fn(async () => {}),
}));

/** What the phone holds and answers. */
let scheduled: WeeklyNotice[];
let permission: { granted: boolean; canAskAgain: boolean };
/** The user's answer to the phone's question, when it comes. */
let answer: Promise<{ granted: boolean }>;
let tap: (data: Record<string, unknown>) => void;

const ids = () => scheduled.map((notice) => notice.id);
const TEN = [7, 1, 2, 3, 4]
  .map((day) => `kivos.reminder.plan.${day}`)
  .concat([7, 1, 2, 3, 4].map((day) => `kivos.reminder.end.${day}`));

const openLink = jest.fn();
function signedIn(user: Partial<Account> | null, canSwitch = false) {
  jest.mocked(useAuth).mockReturnValue({ user, canSwitch, openLink } as never);
}
const later = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(readPref).mockResolvedValue(null);
  setRemindersOn(true);
  scheduled = [];
  permission = { granted: true, canAskAgain: true };
  Object.assign(notifications, {
    showWhileOpen: async () => {},
    setChannel: async () => {},
    permission: async () => permission,
    askPermission: jest.fn(async () => {
      permission = { ...permission, ...(await answer) };
      return permission;
    }),
    schedule: async (notice: WeeklyNotice) => {
      await new Promise((resolve) => setTimeout(resolve, 1));
      scheduled.push(notice);
    },
    scheduledIds: async () => ids(),
    cancel: async (id: string) => {
      scheduled = scheduled.filter((notice) => notice.id !== id);
    },
    onTap: (told: typeof tap) => {
      tap = told;
      return () => {};
    },
  });
});
afterEach(async () => {
  void cancel();
  await jest.advanceTimersByTimeAsync(10);
  jest.useRealTimers();
});

describe('the week on the phone', () => {
  test('two reminders on each working day, however often they are scheduled; other notices stay', async () => {
    scheduled = [{ id: 'other' } as WeeklyNotice];
    void schedule();
    void schedule();
    await jest.advanceTimersByTimeAsync(50);
    expect(ids()).toEqual(['other', ...TEN]);
    expect(scheduled[1]).toMatchObject({ weekday: 7, hour: 8, minute: 30, channel: 'reminders' });
    expect(scheduled[10]).toMatchObject({ weekday: 4, hour: 19, minute: 0, title: 'پایان روز' });
  });

  test('a cancel ends a scheduling that still runs', async () => {
    void schedule();
    await jest.advanceTimersByTimeAsync(4);
    expect(ids().length).toBeGreaterThan(0);
    void cancel();
    await jest.advanceTimersByTimeAsync(50);
    expect(ids()).toEqual([]);
  });
});

describe('the worker', () => {
  test('schedules for a rep after two seconds, and asks for permission once for each phone', async () => {
    permission = { granted: false, canAskAgain: true };
    answer = Promise.resolve({ granted: true });
    signedIn({ id: '7', role: 'rep' });
    render(<Reminders />);
    await later(1900);
    expect(notifications.askPermission).not.toHaveBeenCalled();
    await later(200);
    expect(ids()).toEqual(TEN);
    expect(writePref).toHaveBeenCalledWith('reminders.asked', '1');

    screen.unmount();
    permission = { granted: false, canAskAgain: true };
    jest.mocked(readPref).mockResolvedValue('1');
    render(<Reminders />);
    await later(2100);
    expect(notifications.askPermission).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['a manager', { id: '2', role: 'manager' as const }, true],
    ['nobody', null, true],
    ['a rep who switched them off', { id: '7', role: 'rep' as const }, false],
  ])('schedules nothing for %s', async (_, user, on) => {
    setRemindersOn(on);
    signedIn(user);
    render(<Reminders />);
    await later(3000);
    expect(ids()).toEqual([]);
  });

  test.each([
    ['signs out', () => nextSession()],
    ['switches them off', () => setRemindersOn(false)],
    ['goes back to manager mode', () => screen.rerender(<Reminders />)],
  ])('schedules nothing when the user %s while the phone asks', async (_, change) => {
    permission = { granted: false, canAskAgain: true };
    let agree = (_: { granted: boolean }) => {};
    answer = new Promise((resolve) => {
      agree = resolve;
    });
    signedIn({ id: '7', role: 'rep' });
    render(<Reminders />);
    await later(2100);
    signedIn({ id: '7', role: 'manager' }, true);
    act(() => void change());
    agree({ granted: true });
    await later(100);
    expect(ids()).toEqual([]);
  });

  test.each([
    ['a rep', { id: '7', role: 'rep' as const }, false, 1],
    ['a manager who may work as a rep', { id: '2', role: 'manager' as const }, true, 1],
    ['another manager', { id: '2', role: 'manager' as const }, false, 0],
    ['nobody', null, false, 0],
  ])('a tap opens the rep home for %s', (_, user, canSwitch, opened) => {
    signedIn(user, canSwitch);
    render(<Reminders />);
    tap({ url: '/' });
    tap({});
    expect(openLink.mock.calls).toEqual(Array(opened).fill(['/?as=rep']));
  });
});

describe('the card', () => {
  const REFUSED = /^اجازه نمایش اعلان/;

  beforeEach(() => {
    signedIn({ id: '7', role: 'rep' });
    jest.spyOn(AppState, 'addEventListener');
  });

  test('switches the reminders off and on, for good', async () => {
    render(
      <>
        <Reminders />
        <RemindersCard />
      </>,
    );
    await later(2100);
    fireEvent.press(screen.getByRole('switch'));
    await later(50);
    expect(ids()).toEqual([]);
    expect(writePref).toHaveBeenLastCalledWith('reminders', '0');
    fireEvent.press(screen.getByRole('switch'));
    await later(50);
    expect(ids()).toEqual(TEN);
    expect(screen.queryByText(REFUSED)).toBeNull();
  });

  test('tells of a refused permission, and schedules when the user comes back with it', async () => {
    permission = { granted: false, canAskAgain: false };
    render(
      <>
        <Reminders />
        <RemindersCard />
      </>,
    );
    await later(0);
    screen.getByText(REFUSED);
    permission = { granted: true, canAskAgain: true };
    const [, told] = jest.mocked(AppState.addEventListener).mock.calls.at(-1) ?? [];
    act(() => told?.('active'));
    await later(50);
    expect(ids()).toEqual(TEN);
    expect(screen.queryByText(REFUSED)).toBeNull();
  });
});
