import { act, renderHook } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { FieldListProps } from '@/records/fields/inputs';
import { exampleVisit } from '../example.fixture';
import { useOwnEdit } from './useOwnEdit';

const fields = [
  { key: 'count', kind: 'number', whole: true },
  { key: 'day', kind: 'date' },
  // asked since the visit was recorded
  { key: 'place', kind: 'text', required: true },
];
const mockDefs = { types: [{ code: 'launch', base: 'visit', spec: { steps: [], fields } }] };
jest.mock('@/records/definitions/keeper', () => ({ useDefs: () => mockDefs }));

test.each([
  ['nothing', 'count', undefined, false],
  ['a number that can’t be read', 'count', '12.5', true],
  ['a date that can’t be read', 'day', { typed: '۱۴۰۵/۱۳/۰۳' }, true],
  ['a value while another is missing', 'count', '12', true],
  ['all that is missing', 'place', 'ونک', false],
])('with %s typed into its own fields, a visit is held back or not', (_, key, input, isHeld) => {
  const { result } = renderHook(() => useOwnEdit({ ...exampleVisit, type_code: 'launch', own: [] }));
  const { children } = (result.current.node as ReactElement<{ children: ReactElement<FieldListProps>[] }>)
    .props;
  if (input !== undefined) act(() => void children[1]?.props.changeOf(key)(input));
  expect(result.current.isHeld).toBe(isHeld);
});
