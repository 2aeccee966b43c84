import { render, screen } from '@testing-library/react-native';
import { FilterSelect } from './FilterSelect';

test('a filter that is on never reads "all"', () => {
  const options = [{ value: 'A', label: 'گرید A' }];
  render(<FilterSelect label="گرید" value="KOL" options={options} onChange={() => {}} />);
  screen.getByText('KOL');
});
