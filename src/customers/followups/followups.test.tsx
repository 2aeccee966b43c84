import { render, screen } from '@testing-library/react-native';
import { addDays, isoDay } from '@/core/format';
import { Lateness } from './Lateness';
import { latenessOf } from './lateDays';

const daysAgo = (days: number) => addDays(isoDay(), -days);

test.each([
  [{ due: daysAgo(-1) }, []],
  [{ due: `${daysAgo(0)}T09:00:00` }, ['امروز']],
  [{ due: daysAgo(1), late: null }, ['۱ روز تأخیر']],
  [{ due: daysAgo(5), late: 0 }, ['امروز']],
  [{ due: daysAgo(5), late: -1 }, []],
  [{ due: null }, []],
])('what the server says of a delay wins: %#', (task, texts) => {
  render(<Lateness late={latenessOf(task, isoDay())} />);
  expect(screen.queryAllByText(/./).map((text) => text.props.children)).toEqual(texts);
});
