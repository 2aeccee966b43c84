import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from '@/core/controls';
import { addDays, isoDay } from '@/core/format';
import { JalaliDateField, JalaliField, parseJalali } from '.';

test.each([
  ['۱۴۰۴/۷/۵', '2025-09-27'],
  ['1404/7-5', '2025-09-27'],
  [' ١٤٠٤.٠٧.٠٥ ', '2025-09-27'],
  ['1403-12-30', '2025-03-20'],
  ['1404/12/30', ''],
  ['1404/13/01', ''],
  ['1404/00/10', ''],
  ['1404/07/00', ''],
  ['04/07/05', ''],
  ['9404/07/05', ''],
  ['1404 /07/05', ''],
  ['1404/07/05x', ''],
  ['', ''],
])('"%s" is the day "%s"', (text, day) => {
  expect(parseJalali(text)).toBe(day);
});

const heard = jest.fn();
const valid = jest.fn();

function Form({ quick, deaf }: { quick?: boolean; deaf?: boolean }) {
  const [day, setDay] = useState('2025-09-27');
  const onChange = (next: string) => {
    heard(next);
    setDay(next);
  };
  return (
    <>
      {quick ? (
        <JalaliDateField value={day} onChange={onChange} />
      ) : (
        <JalaliField
          label="تاریخ"
          value={day}
          onChange={onChange}
          onInvalid={deaf ? undefined : (bad) => valid(!bad)}
        />
      )}
      <Button title="روز دیگر" onPress={() => setDay('2025-03-20')} />
    </>
  );
}

const box = () => screen.getByLabelText('تاریخ');
const type = (text: string) => fireEvent.changeText(box(), text);
const last = (mock: jest.Mock) => mock.mock.lastCall?.[0];

test('a date with quick days reports every edit, and never rewrites what is being typed', () => {
  render(<Form quick />);
  expect(box().props.value).toBe('۱۴۰۴/۰۷/۰۵');
  screen.getByText('شنبه ۵ مهر');

  type('1404/7');
  expect(last(heard)).toBe('');
  screen.getByText('تاریخ را به شکل سال/ماه/روز بنویسید.');
  type('1404/7/6');
  expect([last(heard), box().props.value]).toEqual(['2025-09-28', '1404/7/6']);

  fireEvent.press(screen.getByText('فردا'));
  expect(last(heard)).toBe(addDays(isoDay(), 1));
  fireEvent.press(screen.getByText('روز دیگر'));
  expect(box().props.value).toBe('۱۴۰۳/۱۲/۳۰');
  type('');
  expect(last(heard)).toBe('');
  expect(screen.queryByText(/بنویسید/)).toBeNull();
});

test('a plain date reports only days, and tells when its text is none', () => {
  const error = () => screen.queryByText('تاریخ را به شکل ۱۴۰۵/۰۷/۰۱ بنویسید.') !== null;
  heard.mockClear();
  const { unmount } = render(<Form />);

  type('1404/7');
  expect([error(), last(valid)]).toEqual([false, false]);
  fireEvent(box(), 'blur');
  expect(error()).toBe(true);
  type('1404/7/4');
  expect([error(), last(valid), last(heard)]).toEqual([false, true, '2025-09-26']);
  type('1404/7/40');
  expect([error(), last(valid)]).toEqual([true, false]);
  expect(heard).toHaveBeenCalledTimes(1);

  fireEvent.press(screen.getByText('روز دیگر'));
  expect([box().props.value, error(), last(valid)]).toEqual(['۱۴۰۳/۱۲/۳۰', false, true]);
  type(' ');
  expect([last(heard), error()]).toEqual(['', false]);

  type('1404');
  unmount();
  expect(last(valid)).toBe(true); // a form must not wait for a field that has gone
});

test('a form that doesn’t ask whether the text is a date never holds another day than the one on screen', () => {
  render(<Form deaf />);
  type('1404/7/4');
  type('1404/7/40');
  expect([last(heard), box().props.value]).toEqual(['', '1404/7/40']);
  type('1404/7/4');
  expect(last(heard)).toBe('2025-09-26');
});
