import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { BarList } from './BarList';

test('bars of one list share one scale: every row leaves as much room for its value', () => {
  const rows = [
    { key: 'a', label: 'قیمت', value: 8 },
    { key: 'b', label: 'بیمه', value: 12_350, text: '۱۲٫۴ هزار' },
  ];
  render(<BarList rows={rows} />);
  const room = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).minWidth;
  expect(room('۸')).toBe(room('۱۲٫۴ هزار'));
  expect(room('۸')).toBeGreaterThan(50);
});
