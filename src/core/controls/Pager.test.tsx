import { fireEvent, render, screen } from '@testing-library/react-native';
import { Pager } from './Pager';

test('the pager stops at both ends and hides for a single page', () => {
  const go = jest.fn();
  const pager = (page: number, pages: number) => <Pager page={page} pages={pages} onPage={go} />;
  render(pager(1, 5));
  screen.getByText('صفحه ۱ از ۵');
  fireEvent.press(screen.getByText('قبلی'));
  fireEvent.press(screen.getByText('بعدی'));
  screen.rerender(pager(5, 5));
  fireEvent.press(screen.getByText('بعدی'));
  fireEvent.press(screen.getByText('قبلی'));
  expect(go.mock.calls).toEqual([[2], [4]]);
  screen.rerender(pager(1, 1));
  expect(screen.queryByText(/./)).toBeNull();
});
