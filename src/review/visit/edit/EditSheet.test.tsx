import { render, screen } from '@testing-library/react-native';
import { freshServer } from '@/core/reads/fakeServer.fixture';
import { exampleVisit } from '../example.fixture';
import { EditSheet } from './EditSheet';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/services/session', () => ({ useUser: () => ({ id: '105', role: 'rep' }) }));
const fields = [{ key: 'place', kind: 'text', label: 'بخش', required: true }];
const mockDefs = { types: [{ code: 'launch', base: 'visit', spec: { steps: [], fields } }] };
jest.mock('@/records/definitions/keeper', () => ({ useDefs: () => mockDefs }));

beforeEach(freshServer);
afterEach(() => jest.useRealTimers());

test('what a visit lacks is said at once, and keeps nobody from correcting something else', () => {
  const v = { ...exampleVisit, type_code: 'launch', own: [] };
  render(<EditSheet v={v} isLate={false} onTyped={() => {}} onClose={() => {}} />);
  screen.getByText('«بخش» را پر کنید.');
  expect(screen.getByRole('button', { name: 'ذخیره تغییرات' })).toBeEnabled();
});
