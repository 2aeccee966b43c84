import { act, renderHook } from '@testing-library/react-native';
import type { TypeSpec, Values } from '../definitions';
import { useFieldInputs } from './useFieldInputs';

jest.mock('../definitions/keeper', () => ({}));

const spec: TypeSpec = {
  steps: [],
  fields: [
    { key: 'count', kind: 'number' },
    { key: 'clip', kind: 'voice' },
  ],
};
const open = () =>
  renderHook((stored: Values) => useFieldInputs(spec, stored), { initialProps: { count: 3 } });

test('a recording, and a file that isn’t on the server, would be lost with the form, also while their field is out of view', () => {
  const { result } = open();
  const tell = (...what: Parameters<typeof result.current.setUnfinished>) => {
    act(() => result.current.setUnfinished(...what));
    return result.current.isChanged;
  };
  expect(result.current.isChanged).toBe(false);
  expect(tell('clip', 'recording')).toBe(true);
  expect(tell('clip', undefined, 'failed')).toBe(true);
  expect(tell('clip', undefined)).toBe(false);
});

test('inputs that were saved follow the record again, and an upload that ends after that changes nothing', () => {
  const { result, rerender } = open();
  const { changeOf } = result.current;
  act(() => void changeOf('count')('۵'));
  expect(result.current).toMatchObject({ raw: { count: '۵' }, isChanged: true });
  act(() => result.current.restart());
  rerender({ count: 5, clip: [1] });
  expect(changeOf('clip')([{ id: 2 }])).toBe(false);
  expect(result.current).toMatchObject({ raw: { count: '۵', clip: [{ id: 1 }] }, isChanged: false });
  act(() => void result.current.changeOf('count')('۶'));
  expect(result.current.raw.count).toBe('۶');
});
