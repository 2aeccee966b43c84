import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { T } from '@/core/text';
import { ClampText } from './ClampText';
import type { DataColumn } from './DataColumn';
import { DataTable } from './DataTable';
import { level } from './level';

interface Rep {
  id: number;
  name: string;
  city: string | null;
}

const reps: Rep[] = [
  { id: 7, name: 'سارا', city: null },
  { id: 0, name: 'مینا', city: 'یزد' },
];

const cols: DataColumn<Rep>[] = [
  { label: 'شهر', cell: (rep) => rep.city },
  { label: 'کد', cell: (rep) => rep.id, num: true, phone: 'meta' },
  { label: 'نام', cell: (rep) => rep.name, phone: 'title' },
  { label: '', cell: () => <T>پیام</T>, phone: 'meta' },
];

const texts = () => screen.queryAllByText(/./).map((text) => text.props.children);

test('a table where there is room, a card for each row where there is none', () => {
  const table = (wide: boolean) => <DataTable rows={reps} cols={cols} rowKey={(rep) => rep.id} wide={wide} />;
  render(table(true));
  expect(texts()).toEqual(['شهر', 'کد', 'نام', '—', '۷', 'سارا', 'پیام', 'یزد', '۰', 'مینا', 'پیام']);
  screen.rerender(table(false));
  expect(texts()).toEqual(['سارا', '۷', '|', 'پیام', 'شهر', '—', 'مینا', '۰', '|', 'پیام', 'شهر', 'یزد']);
});

test.each([true, false])(
  'a table without rows says so, and a press hands back its row (wide: %s)',
  (wide) => {
    const press = jest.fn();
    const table = (rows: Rep[]) => (
      <DataTable rows={rows} cols={cols} rowKey={(rep) => rep.id} wide={wide} onRowPress={press} />
    );
    render(table([]));
    expect(texts()).toEqual(['موردی نیست.']);
    screen.rerender(table(reps));
    fireEvent.press(screen.getByText('مینا'));
    expect(press).toHaveBeenCalledWith(reps[1]);
  },
);

test('a long table begins with its first rows and ends complete', () => {
  jest.useFakeTimers();
  const many = (from: number) =>
    Array.from({ length: 100 }, (_, at) => ({ id: from + at, name: 'سارا', city: null }));
  const table = (from: number) => <DataTable rows={many(from)} cols={cols} rowKey={(rep) => rep.id} wide />;
  const drawn = () => screen.getAllByText('سارا').length;
  render(table(0));
  expect(drawn()).toBe(30);
  for (let step = 0; step < 3; step++) act(() => jest.advanceTimersByTime(1));
  expect(drawn()).toBe(100);
  screen.rerender(table(-1)); // one more row on top, and the reader stays where he is
  expect(drawn()).toBe(100);
  screen.rerender(table(500));
  expect(drawn()).toBe(30);
  jest.useRealTimers();
});

test.each([
  ['ا'.repeat(180), false],
  ['ا'.repeat(181), true],
  ['ا\nب\nپ', false],
  ['ا\nب\nپ\nت', true],
])('text %# is cut only when it is long', (text, long) => {
  render(<ClampText text={text} />);
  expect(screen.queryByText('بیشتر') !== null).toBe(long);
  if (!long) return;
  fireEvent.press(screen.getByText(text));
  screen.getByText('کمتر');
});

test('levels begin at their least value', () => {
  expect([0.9, 0.6, 0.59].map((value) => level(value, 0.9, 0.6))).toEqual(['ok', 'warn', 'bad']);
});
