import { renderHook } from '@testing-library/react-native';
import type { RecordType } from '../definitions';
import { useFormType } from './useFormType';

let mockTypes: Pick<RecordType, 'code' | 'version'>[];
jest.mock('../definitions/keeper', () => ({ useDefs: () => ({ types: mockTypes }) }));

test('an open form takes the newest version of its type, and outlives it', () => {
  mockTypes = [{ code: 'tea', version: 1 }];
  const { result, rerender } = renderHook((code: string) => useFormType(code)?.version, {
    initialProps: 'tea',
  });
  const after = (types: typeof mockTypes, code = 'tea') => {
    mockTypes = types;
    rerender(code);
    return result.current;
  };
  expect(after([{ code: 'tea', version: 2 }])).toBe(2);
  expect(after([])).toBe(2);
  expect(after([], 'coffee')).toBeUndefined();
});
