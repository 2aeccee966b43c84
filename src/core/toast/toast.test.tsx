import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { nextSession } from '@/core/client';
import { SheetToast, type ShowToast, ToastProvider, useToast } from '.';
import { showTime } from './toasts';

const phone = {
  frame: { x: 0, y: 0, width: 400, height: 900 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

let toast: ShowToast;

function Screen({ sheets }: { sheets: boolean[] }) {
  toast = useToast();
  return sheets.map((open, index) => <SheetToast key={String(index)} open={open} bottom={100 + index} />);
}

const app = (...sheets: boolean[]) => (
  <SafeAreaProvider initialMetrics={phone}>
    <ToastProvider>
      <Screen sheets={sheets} />
    </ToastProvider>
  </SafeAreaProvider>
);

const show: ShowToast = (...what) => act(() => toast(...what));
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [10, false, 3500],
  [34, false, 3540],
  [200, false, 9000],
  [10, true, 7000],
  [92, true, 7020],
  [200, true, 9000],
])('%i characters, with an action: %s', (length, withAction, time) => {
  const action = withAction ? { label: 'بازگردانی', onPress: () => {} } : undefined;
  expect(showTime({ text: 'ا'.repeat(length), action })).toBe(time);
});

test('a new toast takes the place of the old one and gets its full time, also while the old one fades', () => {
  render(app());
  show('یک');
  pass(1000);
  show('دو');
  expect(screen.queryByText('یک')).toBeNull();
  pass(3400);
  screen.getByText('دو');

  pass(200); // fading by now
  show('سه');
  pass(3400);
  screen.getByText('سه');
  pass(100);
  pass(250);
  expect(screen.queryByText('سه')).toBeNull();
});

test('a toast isn’t lost when the one before it ends as it comes', async () => {
  render(app());
  show('ثبت شد.');
  pass(3400);
  act(() => {
    toast('نشد.', 'red');
    jest.advanceTimersByTime(200); // before it is drawn
  });
  screen.getByText('نشد.');

  const undo = { label: 'بازگردانی', onPress: jest.fn() };
  show('پاک شد.', 'green', undo);
  act(() => {
    toast('نشد.', 'red');
    fireEvent.press(screen.getByText('بازگردانی'));
  });
  screen.getByText('نشد.');
  expect(undo.onPress).toHaveBeenCalledTimes(1);

  show('پاک شد.', 'green', undo);
  setTimeout(() => show('ثبت شد.', 'green', undo), 50); // the finger is still down
  await userEvent.press(screen.getByText('بازگردانی'));
  screen.getByText('ثبت شد.');
  expect(undo.onPress).toHaveBeenCalledTimes(1);
});

test('a change that the server has no word for is told as done', () => {
  render(app());
  show(undefined);
  screen.getByText('انجام شد.');
});

test('the action runs once, after its toast has gone', () => {
  render(app());
  const undo = jest.fn(() => toast('برگشت.'));
  show('پاک شد.', 'green', { label: 'بازگردانی', onPress: undo });
  fireEvent.press(screen.getByText('بازگردانی'));
  expect(undo).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('پاک شد.')).toBeNull();
  screen.getByText('برگشت.');
});

const bottom = () => {
  const [place, ...others] = screen.root.findAll(
    ({ type, props }) => typeof type === 'string' && StyleSheet.flatten(props.style)?.bottom !== undefined,
  );
  expect(others).toEqual([]);
  return StyleSheet.flatten(place?.props.style).bottom;
};

test('only the sheet opened last shows the toast, and the screens do again once all sheets are closed', () => {
  const { rerender } = render(app(false, false));
  show('ثبت شد.');
  expect(bottom()).toBe(72);
  rerender(app(false, true));
  expect(bottom()).toBe(101);
  rerender(app(true, true));
  expect(bottom()).toBe(100);
  rerender(app(false, true));
  expect(bottom()).toBe(101);
  rerender(app(false, false));
  expect(bottom()).toBe(72);
});

test('a toast ends with its session, and a late answer shows none in the next', () => {
  render(app());
  const late = toast;
  show('پاک شد.', 'green', { label: 'بازگردانی', onPress: () => {} });
  act(() => void nextSession());
  expect(screen.queryByText('پاک شد.')).toBeNull();
  act(() => late('ثبت شد.'));
  expect(screen.queryByText('ثبت شد.')).toBeNull();
  show('خوش آمدید.');
  screen.getByText('خوش آمدید.');
});
