import { renderHook } from '@testing-library/react-native';
import { useKeptCustomers } from './useKeptCustomers';

const doctor = { ctype: 'doctor', id: 5, name: 'امید نور', own: true } as const;
const pharmacy = { ctype: 'pharmacy', id: 6, name: 'داروخانه نور', own: true } as const;

// the list of all customers is still read and made ready, which takes a slow phone seconds
jest.mock('@/services/customers', () => ({
  ...jest.requireActual('@/services/customers'),
  useOwnList: () => ({ at: 7, rows: [doctor, pharmacy] }),
  useKeptLists: () => null,
}));

test('the own customers are there before a search is', () => {
  const shown = (text: string, filters: Parameters<typeof useKeptCustomers>[2]) =>
    renderHook(() => useKeptCustomers('7', text, filters)).result.current;
  expect(shown('', { own: true, tab: 'doctor' })).toMatchObject({ at: 7, total: 1, rows: [doctor] });
  expect(shown('نور', { own: true })).toBeNull();
  expect(shown('', { own: false })).toBeNull();
});
