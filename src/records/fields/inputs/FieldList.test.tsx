import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { uploadFile } from '@/core/client';
import { pictures } from '@/platform/pictures';
import type { TypeSpec } from '@/records/definitions';
import type { Inputs, Unfinished } from '..';
import { FieldList } from './FieldList';

jest.mock('@/records/definitions/keeper', () => ({}));
jest.mock('@/core/client', () => ({ ...jest.requireActual('@/core/client'), uploadFile: jest.fn() }));
jest.mock('@/platform/pictures', () => ({ pictures: { take: jest.fn() } }));
jest.mock('@/services/customers', () => ({
  ...jest.requireActual('@/services/customers/reference'),
  CustomerPicker: 'CustomerPicker',
}));

const spec: TypeSpec = {
  steps: [],
  fields: [
    { key: 'f1', kind: 'text', label: 'نام', required: true },
    { key: 'f2', kind: 'text', label: 'علت', required_if: { field: 'f1', op: 'filled' } },
    { key: 'f3', kind: 'photo', label: 'عکس' },
  ],
};
const unfinished: Record<string, Unfinished | undefined> = {};

const list = (raw: Inputs, shown: string[], optional: string[] = []) => (
  <FieldList
    spec={spec}
    raw={raw}
    shown={new Set(shown)}
    need
    optional={new Set(optional)}
    changeOf={() => () => true}
    setUnfinished={(key, why) => {
      unfinished[key] = why;
    }}
    errorFor={() => undefined}
    defs={undefined}
  />
);

test('a field is marked while it must be filled', () => {
  render(list({}, ['f1', 'f2']));
  expect(screen.getByLabelText('نام *')).toBeTruthy();
  expect(screen.getByLabelText('علت')).toBeTruthy();
  screen.rerender(list({ f1: 'سارا' }, ['f1', 'f2'], ['f1']));
  expect(screen.getByLabelText('نام')).toBeTruthy();
  expect(screen.getByLabelText('علت *')).toBeTruthy();
});

test('a photo that wasn’t sent waits in its field while another answer hides that', async () => {
  jest.mocked(pictures.take).mockResolvedValue([{ uri: 'file:///a', name: 'a.jpg', mime: 'image/jpeg' }]);
  jest.mocked(uploadFile).mockRejectedValue(new Error('نه'));
  render(list({}, ['f3']));
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'عکس با دوربین' })));
  expect(unfinished.f3).toBe('failed');
  screen.rerender(list({}, []));
  expect(unfinished.f3).toBeUndefined();
  screen.rerender(list({}, ['f3']));
  expect(unfinished.f3).toBe('failed');
  expect(screen.getByText(/a.jpg: نه/)).toBeTruthy();
});
