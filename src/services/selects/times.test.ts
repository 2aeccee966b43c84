import { timeOptions } from './times';

test('offers every half hour, and before them a time that was chosen elsewhere', () => {
  const slots = timeOptions('');
  expect(slots).toHaveLength(29);
  expect(slots[0]).toEqual({ value: '07:00', label: '۰۷:۰۰' });
  expect(slots.at(-1)?.value).toBe('21:00');
  expect(timeOptions('07:30')).toEqual(slots);
  expect(timeOptions('08:15')).toEqual([{ value: '08:15', label: '۰۸:۱۵' }, ...slots]);
});
