import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { renderRouter } from 'expo-router/testing-library';
import { createRef } from 'react';
import { DeviceEventEmitter, View } from 'react-native';
import { AboveKeyboard } from '@/core/sheets';
import { useCountedSheet } from '@/core/sheets/sheetsOpen';
import { T } from '@/core/text';
import { useToastLift } from '@/core/toast';
import { Card } from './Card';
import { ListRow } from './ListRow';
import { Screen, type ScreenProps } from './Screen';
import { type Drawn, isInside } from './useKeyboard';
import { usePull } from './usePull';

jest.mock('@/core/toast', () => ({ useToastLift: jest.fn() }));

let lift: number | undefined;
jest.mocked(useToastLift).mockReturnValue((height) => {
  lift = height;
});

const keyboard = (event: 'keyboardDidShow' | 'keyboardDidHide') =>
  act(async () => {
    DeviceEventEmitter.emit(event, { endCoordinates: { screenX: 0, screenY: 500, width: 400, height: 300 } });
  });

function open(props: Partial<ScreenProps<string>>) {
  const page = (name: string) => () => (
    <Screen {...props}>
      <T>{name}</T>
    </Screen>
  );
  return renderRouter({ _layout: () => <Stack />, index: page('نخست'), second: page('دوم') });
}

/** What the platform does once the footer stands. */
const measureFooter = (height: number) =>
  fireEvent(screen.getByText('پایین'), 'layout', { nativeEvent: { layout: { height } } });

test.each([
  ['a footer makes way for the keyboard', false, 0],
  ['a footer with an input stays', true, 60],
])('%s, and toasts follow it', async (_, footerInput, whileTyping) => {
  open({ footer: <T>پایین</T>, footerInput });
  measureFooter(60.4);
  expect(lift).toBe(60);
  await keyboard('keyboardDidShow');
  expect(screen.queryByText('پایین') !== null).toBe(footerInput);
  expect(lift).toBe(whileTyping);
  await keyboard('keyboardDidHide');
  screen.getByText('پایین');
  expect(lift).toBe(60);
});

test('under a header too, content ends where the keyboard begins', async () => {
  // all views share these; the platform tells 80 points of status bar and header above the screen
  const view = createRef<View>();
  render(<View ref={view} />);
  jest.mocked(view.current as View).measure.mockImplementation((tell) => tell(0, 0, 400, 700, 0, 80));

  open({});
  const content = screen.UNSAFE_getByType(AboveKeyboard);
  fireEvent(content.parent ?? content, 'layout');
  fireEvent(screen.getByText('نخست'), 'layout', { nativeEvent: { layout: { height: 700 } } });
  await keyboard('keyboardDidShow');
  expect(content.find(({ type }) => String(type) === 'View')).toHaveStyle({ paddingBottom: 280 });
  await keyboard('keyboardDidHide');
  // a sheet's keyboard is none of the page's business
  const sheet = renderHook(useCountedSheet);
  await keyboard('keyboardDidShow');
  expect(content.find(({ type }) => String(type) === 'View')).toHaveStyle({ paddingBottom: 0 });
  await keyboard('keyboardDidHide');
  sheet.unmount();
});

test('toasts stand above the footer of the screen in view', () => {
  const footer = <T>پایین</T>;
  renderRouter({
    _layout: () => <Stack />,
    index: () => <Screen footer={footer} />,
    visits: () => <Screen />,
    profile: () => <Screen footer={<T>دیگری</T>} />,
  });
  measureFooter(60);
  act(() => router.push('/visits'));
  expect(lift).toBe(0);
  act(() => router.push('/profile'));
  fireEvent(screen.getByText('دیگری'), 'layout', { nativeEvent: { layout: { height: 90 } } });
  expect(lift).toBe(90);
  act(() => router.dismissAll());
  expect(lift).toBe(60);
});

test('the spinner turns for the user’s own pull, not for a refresh that the screen does by itself', () => {
  const refresh = jest.fn();
  const { result, rerender } = renderHook((refreshing: boolean) => usePull(refreshing, refresh), {
    initialProps: true,
  });
  const turning = () => result.current[0];
  expect(turning()).toBe(false);
  rerender(false);
  act(() => result.current[1]());
  expect(refresh).toHaveBeenCalledTimes(1);
  rerender(true);
  expect(turning()).toBe(true);
  rerender(false);
  expect(turning()).toBe(false);
});

test('a long list is drawn by the rows in view, below the rest of the screen', () => {
  const rows = Array.from({ length: 500 }, (_, index) => `ردیف ${index}`);
  open({ list: { rows, rowKey: (row) => row, row: (row) => <T>{row}</T> } });
  screen.getByText('نخست');
  screen.getByText('ردیف 0');
  expect(screen.getAllByText(/ردیف/).length).toBeLessThan(50);
});

test('of a list with one odd row all others are drawn', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const rows = [{ name: 'سارا' }, { name: null }, { name: 'مینا' }];
  const row = ({ name }: { name: string | null }) => <T>{(name as string).trim()}</T>;
  const list = { rows, rowKey: (_: unknown, at: number) => String(at), row } as ScreenProps<unknown>['list'];
  open({ list } as Partial<ScreenProps<string>>);
  for (const text of ['سارا', 'مینا', 'این بخش نمایش داده نشد.']) screen.getByText(text);
});

test('only the inputs of the screen itself are inside it', () => {
  const page: Drawn = { parentElement: { parentElement: null } };
  const card: Drawn = { parentElement: page };
  const sheet: Drawn = { tagName: 'RN:ModalHostView', parentElement: card };
  expect(isInside(page, { parentElement: card })).toBe(true);
  expect(isInside(page, { parentElement: sheet })).toBe(false);
  expect(isInside(page, { parentElement: page.parentElement })).toBe(false);
});

test('the title of a screen in a tab stands in its header and leaves the tab its name', () => {
  renderRouter({
    _layout: () => (
      <Tabs>
        <Tabs.Screen name="index" options={{ title: 'مشتریان' }} />
      </Tabs>
    ),
    index: () => <Screen title="۱۲۸ مشتری" />,
  });
  screen.getByText('مشتریان');
  screen.getByText('۱۲۸ مشتری');
});

test('a row of a list opens its page, and shows whatever its title is', () => {
  const row = <ListRow title={128} meta="" href="/profile" />;
  const app = renderRouter({
    _layout: () => <Stack />,
    index: () => <Card>{row}</Card>,
    profile: () => null,
  });
  fireEvent.press(screen.getByText('۱۲۸'));
  expect(app.getPathname()).toBe('/profile');
});
