import { fireEvent, render, screen } from '@testing-library/react-native';
import { T } from '@/core/text';
import { StackBar100 } from './StackBar100';

test('a tap opens a row and closes the one that was open; a second tap closes it', () => {
  render(
    <StackBar100
      keys={[{ key: 'other', label: 'سایر' }]}
      rows={[
        { label: 'اول', values: { other: 3 }, total: 4 },
        { label: 'دوم', values: { other: 2 } },
      ]}
      detail={({ label }) => <T>{label} باز است</T>}
      accessibilityLabel="سهم‌ها"
    />,
  );
  fireEvent(screen.getByLabelText('سهم‌ها'), 'layout', { nativeEvent: { layout: { width: 320 } } });
  const tap = (row: string) => fireEvent.press(screen.getByRole('button', { name: row }));
  const open = () => screen.queryAllByText(/باز است/).map(({ props }) => [props.children].flat().join(''));

  tap('اول: سایر ۷۵٪، سایر ۲۵٪');
  expect(open()).toEqual(['اول باز است']);
  tap('دوم: سایر ۱۰۰٪');
  expect(open()).toEqual(['دوم باز است']);
  tap('دوم: سایر ۱۰۰٪');
  expect(open()).toEqual([]);
});
