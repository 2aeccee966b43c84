import { render, screen } from '@testing-library/react-native';
import { HBars, Kpi } from '.';

test('a missing figure is a dash, not a nought', () => {
  render(
    <>
      <Kpi label="ویزیت" value={null} />
      <HBars rows={[['پوشش', undefined]]} />
    </>,
  );
  expect(screen.getAllByText(/—/)).toHaveLength(2);
  expect(screen.queryByText(/۰/)).toBeNull();
});
