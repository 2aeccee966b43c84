import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, DeviceEventEmitter, Modal, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Press } from '@/core/press';
import { AboveKeyboard, Sheet, useBackCloses, useOpening } from '.';
import { popoverPlace } from './popoverPlace';

const phone = {
  frame: { x: 0, y: 0, width: 400, height: 900 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

test('every way of closing tells the owner, and only the owner closes', async () => {
  const onClose = jest.fn();
  const sheet = (open: boolean) => (
    <SafeAreaProvider initialMetrics={phone}>
      <Sheet open={open} onClose={onClose} title="ویزیت">
        <Text>متن</Text>
      </Sheet>
    </SafeAreaProvider>
  );
  const { rerender } = render(sheet(true));
  fireEvent.press(screen.getByLabelText('بستن'));
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(onClose).toHaveBeenCalledTimes(2);
  screen.getByText('متن');
  rerender(sheet(false));
  await waitFor(() => expect(screen.queryAllByText('متن').length).toBe(0));
});

test.each<[unknown, string]>([
  ['نوع پیام *', 'نوع پیام'],
  [912, '912'],
  [null, ''],
])('a sheet about %j takes no page away', (title, name) => {
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <Sheet open onClose={() => {}} title={title as string} />
    </SafeAreaProvider>,
  );
  expect(screen.UNSAFE_getByType(Modal).props['aria-label']).toBe(name);
});

test('a double tap doesn’t close the sheet that its first half has opened', async () => {
  const onClose = jest.fn();
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <Sheet open onClose={onClose} title="ویزیت" />
    </SafeAreaProvider>,
  );
  const [backdrop] = screen.UNSAFE_getAllByType(Press);
  if (!backdrop) throw new Error('no backdrop');
  fireEvent(screen.UNSAFE_getByType(Modal), 'show');
  fireEvent.press(backdrop);
  expect(onClose).not.toHaveBeenCalled();
  await waitFor(() => {
    fireEvent.press(backdrop);
    expect(onClose).toHaveBeenCalled();
  });
});

test('the back button closes what lies over a screen, and the screen hears it again afterwards', () => {
  const screenHears = jest.fn(() => true);
  BackHandler.addEventListener('hardwareBackPress', screenHears);
  const close = jest.fn();
  const press = () => DeviceEventEmitter.emit('hardwareBackPress');
  const { rerender } = renderHook(({ open }: { open: boolean }) => useBackCloses(open, close, true), {
    initialProps: { open: true },
  });
  press();
  expect([close.mock.calls.length, screenHears.mock.calls.length]).toEqual([1, 0]);
  rerender({ open: false });
  press();
  expect([close.mock.calls.length, screenHears.mock.calls.length]).toEqual([1, 1]);
});

test('content ends where the keyboard begins, and gets all its place back', () => {
  render(
    <AboveKeyboard top={100} clear={48}>
      <Text>متن</Text>
    </AboveKeyboard>,
  );
  const layer = () => screen.root;
  const keyboard = (event: string, screenY: number) =>
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { screenY } }));
  fireEvent(layer(), 'layout', { nativeEvent: { layout: { height: 700 } } });
  keyboard('keyboardDidShow', 500);
  expect(layer()).toHaveStyle({ paddingBottom: 252 });
  keyboard('keyboardDidHide', 728); // what Android tells in a window of 800
  expect(layer()).toHaveStyle({ paddingBottom: 0 });
});

const window = { width: 400, height: 800 };

test.each([
  ['below its anchor', { x: 90, y: 100 }, window, { start: 10, width: 300, top: 144, maxHeight: 440 }],
  [
    'above it near the bottom',
    { x: 90, y: 600 },
    window,
    { start: 10, width: 300, top: 0, height: 596, maxHeight: 440 },
  ],
  ['inside the window at its end', { x: 0, y: 100 }, window, { start: 92, width: 300 }],
  ['narrower in a narrow window', { x: 0, y: 100 }, { width: 300, height: 800 }, { start: 8, width: 284 }],
  ['below when there is even less room above', { x: 0, y: 20 }, { width: 400, height: 200 }, { top: 64 }],
])('a popover stands %s', (_, at, size, place) => {
  expect(popoverPlace({ ...at, width: 300, height: 40 }, size, 300)).toMatchObject(place);
});

test('what comes late finds its own opening only', () => {
  const { result, rerender, unmount } = renderHook(({ open }: { open: boolean }) => useOpening(open), {
    initialProps: { open: true },
  });
  const first = result.current;
  expect([first.count, first.isOpen()]).toEqual([1, true]);
  rerender({ open: false });
  expect(first.isOpen()).toBe(false);
  rerender({ open: true });
  const second = result.current;
  expect([second.count, first.isOpen(), second.isOpen()]).toEqual([2, false, true]);
  unmount();
  expect(second.isOpen()).toBe(false);
});
