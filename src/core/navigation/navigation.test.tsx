import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { useState } from 'react';
import { Text } from 'react-native';
import type { Confirm } from '@/core/prompts';
import { leaveAll, leaveUnsaved } from './leaveAll';
import { PartBoundary } from './PartBoundary';
import { useCloseGuard } from './useCloseGuard';
import { useClosePage } from './useClosePage';
import { useGoBack } from './useGoBack';
import { useLeaveGuard } from './useLeaveGuard';

const mockConfirm = jest.fn<Promise<boolean>, Parameters<Confirm>>();
jest.mock('@/core/prompts', () => ({ useConfirm: () => mockConfirm }));

const Start = () => <Text>start</Text>;

function Form() {
  const [changed, setChanged] = useState(false);
  const letGo = useLeaveGuard(changed, 'از بین می‌رود.');
  const goBack = useGoBack();
  const close = useClosePage();
  const save = (leave: boolean) => {
    if (leave) letGo();
    setChanged(false);
    if (leave) goBack();
  };
  return (
    <>
      <Text onPress={() => setChanged(true)}>type</Text>
      <Text onPress={() => save(false)}>save</Text>
      <Text onPress={() => save(true)}>save and leave</Text>
      <Text onPress={goBack}>back</Text>
      <Text onPress={close}>close</Text>
    </>
  );
}

const TwoForms = () => (
  <>
    <Form />
    <Form />
  </>
);

let broken = false;
function Preview() {
  if (broken) throw new Error('x is undefined');
  return <Text>preview</Text>;
}

const press = async (label: string) => {
  await act(async () => fireEvent.press(screen.getByText(label)));
};

let app: ReturnType<typeof renderRouter>;

function open(initialUrl: string) {
  app = renderRouter(
    { _layout: () => <Stack />, index: Start, profile: Start, activities: Start, 'record/new': Form },
    { initialUrl },
  );
}

beforeEach(() => mockConfirm.mockReset().mockResolvedValue(false));

test('unsaved changes hold every way out until the user drops them', async () => {
  open('/');
  await act(async () => router.push('/record/new'));
  await press('type');
  await press('back');
  await act(async () => router.back());
  expect(app.getPathname()).toBe('/record/new');
  expect(mockConfirm.mock.calls).toEqual(
    Array(2).fill(['کنار گذاشتن تغییرات', 'از بین می‌رود.', 'کنار گذاشتن']),
  );

  mockConfirm.mockResolvedValue(true);
  await press('back');
  expect(app.getPathname()).toBe('/');
});

test('a page with two forms is left once, and only when the changes of both may go', async () => {
  app = renderRouter({ _layout: () => <Stack />, index: Start, profile: Start, delegations: TwoForms });
  await act(async () => router.push('/profile'));
  await act(async () => router.push('/delegations'));
  for (const one of screen.getAllByText('type')) await act(async () => fireEvent.press(one));
  mockConfirm.mockResolvedValueOnce(true);
  await act(async () => router.back());
  expect(app.getPathname()).toBe('/delegations');
  mockConfirm.mockResolvedValue(true);
  await act(async () => router.back());
  expect(app.getPathname()).toBe('/profile');
});

test('what would take every screen away waits until the user drops his changes, and is not held then', async () => {
  open('/');
  await act(async () => router.push('/profile'));
  await act(async () => router.push('/record/new'));
  const away = () => {
    expect(leaveUnsaved('index')).toBe(false);
    router.dismissAll();
    router.replace('/activities');
  };
  await press('type');
  await act(async () => leaveAll(away));
  expect(app.getPathname()).toBe('/record/new');
  mockConfirm.mockResolvedValue(true);
  await act(async () => leaveAll(away));
  expect(app.getPathname()).toBe('/activities');
  expect(mockConfirm).toHaveBeenCalledTimes(2);
});

test('a screen that leaves after its save is not held; one that stays is guarded again', async () => {
  open('/');
  await act(async () => router.push('/record/new'));
  await press('type');
  await press('save');
  await press('type');
  await press('back');
  expect(mockConfirm).toHaveBeenCalledTimes(1);
  await press('save and leave');
  expect(mockConfirm).toHaveBeenCalledTimes(1);
  expect(app.getPathname()).toBe('/');
});

function SheetForm({ changed, saving }: { changed: boolean; saving?: boolean }) {
  const [open, setOpen] = useState(true);
  const close = useCloseGuard(changed, 'از بین می‌رود.', () => setOpen(false), saving);
  return open && <Text onPress={close}>beside the sheet</Text>;
}

test('a form in a sheet asks once before it closes with what was typed', async () => {
  let answer = (_: boolean) => {};
  mockConfirm.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  const isOpen = () => screen.queryByText('beside the sheet') !== null;
  render(<SheetForm changed />);
  await press('beside the sheet');
  await press('beside the sheet');
  expect(mockConfirm).toHaveBeenCalledTimes(1);
  await act(async () => answer(false));
  expect(isOpen()).toBe(true);
  await press('beside the sheet');
  await act(async () => answer(true));
  expect(isOpen()).toBe(false);

  render(<SheetForm changed={false} />);
  await press('beside the sheet');
  expect(isOpen()).toBe(false);
});

test('a form that is being saved says so, and takes the question back when the save has ended', async () => {
  mockConfirm.mockReturnValue(new Promise(() => {}));
  render(<SheetForm changed saving />);
  await press('beside the sheet');
  const [title, , , , until] = mockConfirm.mock.lastCall ?? [];
  expect([title, until?.aborted]).toEqual(['در حال ذخیره', false]);
  screen.rerender(<SheetForm changed />);
  expect(until?.aborted).toBe(true);
});

test('back leads to the start page when nothing lies beneath, and closes no other page', async () => {
  open('/record/new');
  const lateBack = screen.getByText('back').props.onPress;
  await press('back');
  expect(app.getPathname()).toBe('/');
  await act(async () => router.push('/profile'));
  await act(async () => lateBack());
  expect(app.getPathname()).toBe('/profile');
});

test('a page that is done while another lies over it closes when it comes back into view', async () => {
  open('/');
  await act(async () => router.push('/record/new'));
  const lateClose = screen.getByText('close').props.onPress;
  await act(async () => router.push('/profile'));
  await act(async () => lateClose());
  expect(app.getPathname()).toBe('/profile');
  await act(async () => router.back());
  expect(app.getPathname()).toBe('/');
});

test('a part that fails to draw leaves the form, and can be drawn again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  broken = true;
  render(
    <>
      <Text>form</Text>
      <PartBoundary>
        <Preview />
      </PartBoundary>
    </>,
  );
  screen.getByText('form');
  expect(screen.queryByText('x is undefined')).toBeNull();
  broken = false;
  await press('تلاش دوباره');
  screen.getByText('preview');
});
