import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { freshServer, get, pass } from '@/core/reads/fakeServer.fixture';
import type { Defs, FieldDef, ListItem } from '@/records/definitions';
import { nextInput } from '..';
import { FieldInput } from './FieldInput';

jest.mock('@/records/definitions/keeper', () => ({}));
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/services/customers', () => ({
  ...jest.requireActual('@/services/customers/reference'),
  CustomerPicker: 'CustomerPicker',
}));

const items = (count: number): ListItem[] =>
  Array.from({ length: count }, (_, n) => ({ key: `k${n}`, label: `گزینه${n}`, active: true, tags: [] }));
const old: ListItem = { key: 'old', label: 'قدیمی', active: false, tags: [] };
const defs: Defs = {
  version: 1,
  types: [],
  products: Array.from({ length: 13 }, (_, n) => `P${String(n).padStart(2, '0')}`),
  lists: { few: [...items(7), old], nine: items(9) },
};

let value: unknown;

function Field({ f }: { f: Partial<FieldDef> }) {
  const [, draw] = useState(0);
  return (
    <FieldInput
      f={{ key: 'f1', kind: 'text', label: 'فیلد', ...f }}
      value={value}
      onChange={(next: unknown) => {
        value = nextInput(value, next);
        draw((n) => n + 1);
        return true;
      }}
      onUnfinished={() => {}}
      defs={defs}
    />
  );
}

async function show(f: Partial<FieldDef>, holds?: unknown) {
  value = holds;
  render(<Field f={f} />);
  await pass(1);
}
/** Presses one after another, and gives what the field held after each. */
const press = (...names: string[]) =>
  names.map((name) => {
    // a Latin name stands between signs that keep its order
    fireEvent.press(screen.getByRole('button', { name: RegExp(`^\\u2066?${name}\\u2069?$`) }));
    return value;
  });

beforeEach(() => {
  freshServer();
  get.mockResolvedValue({ rows: [] });
});
afterEach(() => jest.useRealTimers());

test('a choice is taken back by a second press, and what is no longer offered can be taken off', async () => {
  await show({ kind: 'choice', list: 'few' }, 'old');
  expect(press('گزینه1', 'گزینه2', 'گزینه2')).toEqual(['k1', 'k2', undefined]);
  expect(screen.queryByText('قدیمی')).toBeNull();
});

test('many choices keep their order, and none is no value', async () => {
  await show({ kind: 'choices', list: 'nine' });
  expect(press('گزینه8', 'گزینه1', 'گزینه8', 'گزینه1')).toEqual([['k8'], ['k8', 'k1'], ['k1'], undefined]);
});

test('nine choices go into a select', async () => {
  await show({ kind: 'choice', list: 'nine' }, 'k3');
  expect(press('فیلد: گزینه3', 'هیچ‌کدام').at(-1)).toBeUndefined();
});

test('no is an answer', async () => {
  await show({ kind: 'yes_no' });
  expect(press('خیر', 'بله', 'بله')).toEqual([false, true, undefined]);
});

test('twelve products show first, with those that are chosen', async () => {
  await show({ kind: 'products' }, ['P12']);
  expect(press('P00', 'P12', 'P00')).toEqual([['P12', 'P00'], ['P00'], undefined]);
  expect(screen.queryByText(/P12/)).toBeNull();
  fireEvent.changeText(screen.getByPlaceholderText(/جستجوی محصول/), ' p12 ');
  expect(press('P12')).toEqual([['P12']]);
  fireEvent.changeText(screen.getByPlaceholderText(/جستجوی محصول/), 'zz');
  expect(screen.getByText('محصولی با این نام نیست.')).toBeTruthy();
});

test('one product takes the place of another', async () => {
  await show({ kind: 'product' }, 'P01');
  expect(press('P02', 'همه محصولات ۱۳', 'P12', 'P12')).toEqual(['P02', 'P02', 'P12', undefined]);
});

test('an amount is grouped while it is typed, and also when it was stored', async () => {
  await show({ kind: 'money' }, '12500');
  const field = screen.getByLabelText('فیلد (تومان)');
  expect(field.props.value).toBe('۱۲٬۵۰۰');
  fireEvent.changeText(field, '۰۱۲۵۰۰a۰');
  expect(value).toBe('۱۲۵٬۰۰۰');
});

test('a person who is no customer is added once, by name', async () => {
  await show({ kind: 'customers', free: true }, [{ id: 'doctor:17', label: '' }]);
  const name = screen.getByLabelText('یا یک نام');
  for (const typed of ['  سارا   احمدی ', 'سارا احمدی', '  ']) {
    fireEvent.changeText(name, typed);
    fireEvent(name, 'submitEditing');
  }
  expect(value).toEqual([
    { id: 'doctor:17', label: '' },
    { id: 'name:سارا احمدی', label: 'سارا احمدی' },
  ]);
  expect(name.props.value).toBe('');
  expect(press('سارا احمدی ✕', 'مشتری انتخاب‌شده ✕').at(-1)).toBeUndefined();
});

test('a colleague who is no longer among them can be taken off', async () => {
  await show({ kind: 'person' }, '88');
  expect(press('فیلد: 88', 'هیچ‌کس').at(-1)).toBeUndefined();
});
