import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { type Confirm, ConfirmProvider, useConfirm, useReasonPrompt } from '.';

const phone = {
  frame: { x: 0, y: 0, width: 400, height: 900 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

let confirm: Confirm;
let ask: ReturnType<typeof useReasonPrompt>['ask'];

function Screen() {
  const reason = useReasonPrompt();
  confirm = useConfirm();
  ask = reason.ask;
  return reason.node;
}

const app = (
  <SafeAreaProvider initialMetrics={phone}>
    <ConfirmProvider>
      <Screen />
    </ConfirmProvider>
  </SafeAreaProvider>
);

/** Asks, then does something, and gives what the question was answered with. */
async function answer<T>(question: () => Promise<T>, then: () => void): Promise<T> {
  let asked: Promise<T> | undefined;
  act(() => {
    asked = question();
  });
  act(then);
  return await (asked as Promise<T>);
}

const press = (title: string) => () => fireEvent.press(screen.getByText(title));
const back = () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');

test('a confirmation always answers', async () => {
  const { unmount } = render(app);
  const question = () => confirm('حذف', 'پاک شود؟', 'حذف کن');
  expect(await answer(question, press('حذف کن'))).toBe(true);
  expect(screen.queryByText('پاک شود؟')).toBeNull();
  expect(await answer(question, press('انصراف'))).toBe(false);
  expect(await answer(question, back)).toBe(false);
  expect(await answer(question, () => void confirm('پایان دوره', 'بسته شود؟'))).toBe(false);
  screen.getByText('بسته شود؟');
  expect(await answer(question, unmount)).toBe(false);
  expect(await confirm('حذف', 'پاک شود؟')).toBe(false);

  render(<Screen />);
  expect(await confirm('حذف', 'پاک شود؟')).toBe(false);
});

test('a reason prompt answers with the trimmed text, or with nothing', async () => {
  const { unmount } = render(app);
  const question = () => ask('ثبت با تأخیر', 'چرا؟');
  const write = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('علت'), text);

  const blank = answer(question, () => write('  '));
  press('ثبت')();
  write(' راه بسته بود ');
  press('ثبت')();
  expect(await blank).toBe('راه بسته بود');

  expect(await answer(question, back)).toBeNull();
  expect(await answer(question, () => void ask('دوباره'))).toBeNull();
  expect(screen.getByPlaceholderText('علت').props.value).toBe('');
  expect(await answer(question, unmount)).toBeNull();
});
