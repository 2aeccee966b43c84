import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import { ApiError } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { RefreshNotes } from '@/core/freshness';
import { OwnWindow } from '@/core/press';
import type { ApiRead } from '@/core/reads';
import { T } from '@/core/text';
import { Elapsed } from './Busy';
import { ErrorView } from './ErrorView';
import { errorText } from './errorText';
import { QueryView, type QueryViewProps } from './QueryView';
import { Stale } from './Stale';

const RETRY = 'تلاش دوباره';

const read = (state: Partial<ApiRead<string[]>>): ApiRead<string[]> => ({
  data: undefined,
  answeredAt: undefined,
  isError: false,
  error: null,
  isPending: false,
  isFetching: false,
  isRefetching: false,
  isPrevious: false,
  refetch: async () => {},
  refetchStale: async () => {},
  ...state,
});

const failed = { isError: true, error: new ApiError(500, 'خطای سرور') };

const refused = { isError: true, error: new ApiError(403, 'دسترسی ندارید.') };

const view = (state: Partial<ApiRead<string[]>>, props?: Partial<QueryViewProps<string[]>>) => (
  <QueryView q={read(state)} {...props}>
    {(names) => (
      <>
        <T>{`${names.length} نام`}</T>
        <TextInput placeholder="یادداشت" />
      </>
    )}
  </QueryView>
);

test.each([
  ['no answer yet', { isPending: true }, []],
  ['an answer', { data: ['سارا'] }, ['1 نام']],
  ['an empty answer, drawn like any other', { data: [] }, ['0 نام']],
  ['a failure without content', failed, ['خطای سرور', RETRY]],
  ['a failed refresh', { ...failed, data: ['سارا'] }, ['1 نام']],
  ['a right that has ended', { ...refused, data: ['سارا'] }, ['دسترسی ندارید.']],
  [
    'a failure under the content of another query',
    { ...failed, data: ['سارا'], isPrevious: true },
    ['خطای سرور', RETRY],
  ],
])('a read with %s', (_, state, texts) => {
  render(view(state));
  expect(screen.queryAllByText(/./).map((text) => text.props.children)).toEqual(texts);
});

test.each([
  ['no rows', []],
  ['nothing at all', null as never],
])('a read whose answer counts as empty: %s', (_, data) => {
  render(view({ data }, { empty: (names) => names.length === 0 }));
  screen.getByText('موردی نیست.');
});

test('a failed refresh leaves what was typed where it is', () => {
  render(view({ data: ['سارا'] }));
  const before = screen.getByPlaceholderText('یادداشت');
  screen.rerender(view({ ...failed, data: ['سارا'] }));
  expect(screen.getByPlaceholderText('یادداشت')).toBe(before);
  screen.rerender(view({ data: ['سارا', 'مینا'] }));
  expect(screen.getByPlaceholderText('یادداشت')).toBe(before);
});

const NOTE = 'به‌روز نشد؛ آخرین اطلاعات نمایش داده می‌شود.';

test('the screen says that a refresh failed, as long as that is so', () => {
  const page = (state: Partial<ApiRead<string[]>>) => (
    <RefreshNotes>
      {view(state)}
      {view({ data: [] })}
    </RefreshNotes>
  );
  render(page({ ...failed, data: ['سارا'] }));
  screen.getByText(NOTE);
  screen.rerender(page({ data: ['سارا'] }));
  expect(screen.queryByText(NOTE)).toBeNull();
});

test('what chooses stays in use while the chosen one loads and when it failed', () => {
  const controls = (latest: string[] | undefined) => <TextInput placeholder={latest?.[0] ?? 'همه تیم'} />;
  const page = (state: Partial<ApiRead<string[]>>) => view({ data: ['سارا'], ...state }, { controls });
  render(page({}));
  const before = screen.getByPlaceholderText('سارا');
  screen.rerender(page({ isPrevious: true }));
  expect(screen.getByPlaceholderText('سارا')).toBe(before);
  screen.getByText('1 نام', { includeHiddenElements: true });
  screen.rerender(page({ ...refused, isPrevious: true }));
  expect(screen.getByPlaceholderText('سارا')).toBe(before);
  screen.getByText('دسترسی ندارید.');
  expect(screen.queryByText('1 نام')).toBeNull();
  screen.rerender(page({ ...refused, data: undefined }));
  screen.getByPlaceholderText('همه تیم');
});

test.each([
  [new ApiError(422, 'شناسه نادرست'), 'پیدا نشد.', false],
  [new ApiError(404, 'این ویزیت حذف شده است.'), 'این ویزیت حذف شده است.', false],
  [new ApiError(403, 'دسترسی ندارید.'), 'دسترسی ندارید.', false],
  [new ApiError(0, 'اتصال برقرار نشد.'), 'اتصال برقرار نشد.', true],
  [new Error('بد'), 'بد', true],
  ['متن خام', 'خطایی رخ داد.', true],
])('failure %#: its text, and whether trying again makes sense', (error, text, again) => {
  render(<ErrorView error={error} retry={() => {}} />);
  screen.getByText(text);
  expect(screen.queryByText(RETRY) !== null).toBe(again);
  if (!(error instanceof ApiError && error.status === 422)) expect(errorText(error)).toBe(text);
});

test('trying again takes one tap until it has ended', async () => {
  let end = () => {};
  const retry = jest.fn(() => new Promise<void>((done) => (end = done)));
  render(<ErrorView error={new Error('بد')} retry={retry} />);
  fireEvent.press(screen.getByText(RETRY));
  fireEvent.press(screen.getByText(RETRY));
  expect(retry).toHaveBeenCalledTimes(1);
  await act(async () => end());
  fireEvent.press(screen.getByText(RETRY));
  expect(retry).toHaveBeenCalledTimes(2);
});

test('old content takes neither taps nor letters, and a screen reader passes it by', () => {
  const press = jest.fn();
  const type = jest.fn();
  const content = (on: boolean) => (
    <Stale on={on}>
      <Stale on={false}>
        <Button title="ثبت" onPress={press} />
        <Field label="علت" onChangeText={type} />
        <OwnWindow>
          <Field label="در برگه" />
        </OwnWindow>
      </Stale>
    </Stale>
  );
  const use = () => {
    fireEvent.press(screen.getByText('ثبت', { includeHiddenElements: true }));
    fireEvent.changeText(screen.getByLabelText('علت', { includeHiddenElements: true }), 'دور بود');
    return [press, type].map((done) => done.mock.calls.splice(0).length);
  };
  render(content(true));
  expect(use()).toEqual([0, 0]);
  expect(screen.queryByText('ثبت')).toBeNull();
  expect(screen.getByLabelText('در برگه', { includeHiddenElements: true }).props.editable).toBe(true);
  screen.rerender(content(false));
  expect(use()).toEqual([1, 1]);
});

test('elapsed seconds are counted beyond a minute', () => {
  jest.useFakeTimers();
  render(<Elapsed hint="معمولاً ۱۰ تا ۳۰ ثانیه" />);
  act(() => jest.advanceTimersByTime(75_000));
  screen.getByText('۷۵ ثانیه · معمولاً ۱۰ تا ۳۰ ثانیه');
  jest.useRealTimers();
});
