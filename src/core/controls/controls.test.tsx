import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Button, Segmented, Select } from '.';
import { choices } from './choices';

const phone = {
  frame: { x: 0, y: 0, width: 400, height: 900 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

const options = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    value: index + 1,
    label: `دکتر ${index + 1}`,
    sub: index % 2 ? 'رشت' : null,
  }));

test('what an open list shows', () => {
  const rows = (...asked: Parameters<typeof choices<number>>) => {
    const { rows: shown, left } = choices(...asked);
    return [shown.map(({ value }) => value), left];
  };
  expect(rows(options(13), '13')).toEqual([[13], 0]);
  expect(rows(options(13), 'رشت')).toEqual([[2, 4, 6, 8, 10, 12], 0]);
  expect(rows(options(50), 'دکتر', 3)).toEqual([[1, 2, 3], 47]);
  expect(rows(options(50), '7', 20)).toEqual([[7, 17, 27, 37, 47], 0]);
  const nameless = [{ value: 0, label: null as never, sub: 'رشت' }, ...options(13)];
  expect(rows(nameless, 'رشت')).toEqual([[0, 2, 4, 6, 8, 10, 12], 0]);
  // the list has become short and its search box has gone, with a text still in it
  expect(rows(options(2), '13')).toEqual([[1, 2], 0]);
});

const picked = jest.fn();

function Form() {
  const [value, setValue] = useState<number | null>(null);
  const onChange = (next: number | null) => {
    picked(next);
    setValue(next);
  };
  return <Select label="پزشک" allowEmpty="هیچ‌کدام" value={value} options={options(13)} onChange={onChange} />;
}

test('choosing in a list', async () => {
  render(
    <SafeAreaProvider initialMetrics={phone}>
      <Form />
    </SafeAreaProvider>,
  );
  const gone = () => waitFor(() => expect(screen.queryAllByPlaceholderText('جستجو').length).toBe(0));

  fireEvent.press(screen.getByText('انتخاب کنید'));
  fireEvent.changeText(screen.getByPlaceholderText('جستجو'), '12');
  fireEvent.press(screen.getByLabelText('بستن'));
  await gone();
  fireEvent.press(screen.getByText('انتخاب کنید'));
  expect(screen.getByPlaceholderText('جستجو').props.value).toBe('12');
  fireEvent.press(screen.getByText('دکتر 12'));
  await gone();

  fireEvent.press(screen.getByText('دکتر 12'));
  expect(screen.getByPlaceholderText('جستجو').props.value).toBe('');
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent(/دکتر 12/);
  fireEvent.press(screen.getByText('هیچ‌کدام'));
  await gone();
  screen.getByText('انتخاب کنید');
  expect(picked.mock.calls).toEqual([[12], [null]]);
});

test('a value that isn’t on offer is called as its form calls it, and not by its id', () => {
  const select = { value: 17, options: options(2), allowEmpty: 'بدون مدیر', onChange: () => {} };
  render(<Select {...select} placeholder="مدیر کنونی" />);
  screen.getByText('مدیر کنونی');
  render(<Select {...select} chip label="مدیر" />);
  screen.getByRole('button', { name: 'مدیر', selected: false });
});

test.each([
  [['عملکرد', 'عقب‌افتاده', 'ویزیت‌ها', 'پیگیری‌ها', 'قواعد', 'درخواست‌ها']],
  [['KOL', 'A+', 'A', 'B+', 'B', 'C']],
])('five segments share one line on the smallest phone, six wrap: %j', (words) => {
  const segments = words.map((label) => ({ id: label, label }));
  const lines = (count: number) => {
    render(<Segmented value="" options={segments.slice(0, count)} onChange={() => {}} />);
    fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 288 } } });
    return screen.root.children.length;
  };
  expect([lines(5), lines(6)]).toEqual([1, 3]);
});

test('a busy button takes no press', () => {
  const onPress = jest.fn();
  render(<Button title="ثبت" busy onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'ثبت', busy: true, disabled: true }));
  expect(onPress).not.toHaveBeenCalled();
});

// each of these must fail to compile
void [
  // @ts-expect-error
  <Button key={1} title="ثبت" kind="warning" onPress={() => {}} />,
  // @ts-expect-error
  <Segmented key={2} value="year" options={[{ id: 'day', label: 'روز' }]} onChange={() => {}} />,
  // @ts-expect-error only a list with an empty row hands back null
  <Select key={3} value={1} options={options(2)} onChange={(value: null) => value} />,
];
