import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import { Dimensions, Modal, StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { nextSession } from '@/core/client';
import { type ShowToast, ToastProvider, useToast } from '@/core/toast';
import { type Confirm, ConfirmProvider, useConfirm, useReasonPrompt } from '.';

const phone = {
  frame: { x: 0, y: 0, width: 400, height: 900 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

let confirm: Confirm;
let toast: ShowToast;
let ask: ReturnType<typeof useReasonPrompt>['ask'];

function Screen() {
  const reason = useReasonPrompt();
  confirm = useConfirm();
  toast = useToast();
  ask = reason.ask;
  return reason.node;
}

const app = (
  <SafeAreaProvider initialMetrics={phone}>
    <ToastProvider>
      <ConfirmProvider>
        <Screen />
      </ConfirmProvider>
    </ToastProvider>
  </SafeAreaProvider>
);

const answers: unknown[] = [];
const asked = (question: () => Promise<unknown>) =>
  act(() => void question().then((answer) => answers.push(answer)));

const press = (title: string) => fireEvent.press(screen.getByText(title));
const back = () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
const noSheet = () => waitFor(() => expect(screen.UNSAFE_queryAllByType(Modal).length).toBe(0));

beforeEach(() => {
  answers.length = 0;
});

test('a confirmation answers yes only to its button', async () => {
  render(app);
  for (const leave of [() => press('حذف کن'), () => press('انصراف'), back]) {
    asked(() => confirm('حذف', 'پاک شود؟', 'حذف کن'));
    screen.getByText('پاک شود؟');
    leave();
    await noSheet();
  }
  expect(answers).toEqual([true, false, false]);
});

test('a reason prompt answers with the trimmed text, or with nothing', async () => {
  render(app);
  const box = () => screen.getByPlaceholderText('علت');
  asked(() => ask('ثبت با تأخیر', 'چرا؟'));
  fireEvent.changeText(box(), '  ');
  press('ثبت');
  fireEvent.changeText(box(), ' راه بسته بود ');
  press('ثبت');
  await noSheet();
  asked(() => ask('ثبت با تأخیر'));
  expect(box().props.value).toBe('');
  back();
  await noSheet();
  expect(answers).toEqual(['راه بسته بود', null]);
});

test('a toast neither covers a question nor loses its undo', () => {
  Dimensions.set({ window: { width: 400, height: 900, scale: 1, fontScale: 1 } });
  render(app);
  act(() => toast('پاک شد.', 'green', { label: 'بازگردانی', onPress: () => {} }));
  asked(() => confirm('حذف', 'پاک شود؟'));
  const panel = screen.getByText('پاک شود؟');
  fireEvent(panel, 'layout', { nativeEvent: { layout: { height: 200 } } });
  let at = screen.getByText('بازگردانی').parent;
  while (at && StyleSheet.flatten(at.props.style)?.bottom === undefined) at = at.parent;
  expect(StyleSheet.flatten(at?.props.style).bottom).toBe(208);
});

test('questions that meet come one after the other, and a double tap answers only the first', async () => {
  render(app);
  asked(() => ask('ویزیت نخست', 'دور از مطب'));
  asked(() => ask('ویزیت دوم', 'دیرتر از روز'));
  expect(screen.queryByText('دیرتر از روز')).toBeNull();
  fireEvent.changeText(screen.getByPlaceholderText('علت'), 'یک');
  press('ثبت');
  press('ثبت');
  await screen.findByText('دیرتر از روز');
  expect(screen.queryByText('دور از مطب')).toBeNull();
  expect(screen.getByPlaceholderText('علت').props.value).toBe('');
  expect(answers).toEqual(['یک']);
});

test('a question that has answered itself goes, on screen or not, and makes room for the next', async () => {
  render(app);
  const until = new AbortController();
  for (const title of ['الف', 'ب']) asked(() => confirm(title, title, 'بله', 'primary', until.signal));
  asked(() => confirm('پ', 'پاک شود؟'));
  await act(async () => until.abort());
  await screen.findByText('پاک شود؟');
  expect(answers).toEqual([false, false]);
});

test.each([
  ['the screen has gone', undefined, () => screen.unmount()],
  ['another session has begun', null, () => act(() => void nextSession())],
])('whoever asked hears no when %s, and no reason: %s', async (_, reason, end) => {
  render(app);
  for (const question of ['الف', 'ب']) asked(() => confirm(question, 'پاک شود؟'));
  asked(() => ask('ثبت با تأخیر'));
  await act(async () => end());
  expect(answers.sort()).toEqual([false, false, reason]);
});

test('nobody is asked for a reason over another page', async () => {
  const page = (isFocused: boolean) => ({ isFocused: () => isFocused }) as never;
  render(<NavigationContext value={page(false)}>{app}</NavigationContext>);
  expect(await ask('ثبت با تأخیر')).toBeUndefined();
  expect(screen.queryByPlaceholderText('علت')).toBeNull();
});

test('where nothing can be shown the answer is no', async () => {
  render(app);
  screen.unmount();
  expect(await confirm('حذف', 'پاک شود؟')).toBe(false);
  render(<Screen />);
  expect(await confirm('حذف', 'پاک شود؟')).toBe(false);
});
