import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { Attendee } from '../types';
import { AttendanceEditor, type AttendanceEditorProps } from './AttendanceEditor';

jest.mock('@/records/definitions/keeper', () => ({}));
jest.mock('@/services/customers', () => ({
  ...jest.requireActual('@/services/customers/reference'),
  CustomerPicker: 'CustomerPicker',
}));

const doctor: Attendee = { id: 'doctor:17', label: 'دکتر نجفی', cat: 'invited', mark: null };
let rows: readonly Attendee[];

function Editor(props: Partial<AttendanceEditorProps>) {
  const [now, setRows] = useState<readonly Attendee[]>([doctor]);
  rows = now;
  return (
    <AttendanceEditor cfg={{ invite: true, others: true }} marks rows={now} onChange={setRows} {...props} />
  );
}
const pickers = () => screen.UNSAFE_getAllByType('CustomerPicker' as never);
const pick = (at: number, customer: object) => fireEvent(pickers()[at] as never, 'change', customer);

test('who came uninvited is added once, and whoever was invited stays so', () => {
  render(<Editor />);
  expect(screen.getByText('حضور را مشخص کنید.')).toBeTruthy();
  pick(1, { id: 'doctor:17', label: 'دکتر نجفی' });
  pick(1, { id: 'doctor:3', label: 'دکتر موسوی', sub: 'قلب' });
  pick(0, { id: 'doctor:3', label: 'دکتر موسوی' });
  fireEvent.press(screen.getByRole('tab', { name: 'نیامد' }));
  const guest = { id: 'doctor:3', label: 'دکتر موسوی', sub: 'قلب', cat: 'other', mark: 'came' };
  expect(rows).toEqual([{ ...doctor, mark: 'absent' }, guest]);
  expect(screen.queryByText('حضور را مشخص کنید.')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'برداشتن دکتر موسوی' }));
  expect(rows).toHaveLength(1);
});

test('before the event there are invitations alone, and a fixed list of them can’t change', () => {
  render(<Editor marks={false} />);
  expect(pickers()).toHaveLength(1);
  expect(screen.queryByRole('tab')).toBeNull();
  expect(screen.queryByLabelText(/شمار دیگر حاضران/)).toBeNull();
  screen.rerender(<Editor fixedInvited />);
  expect(pickers()).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'برداشتن دکتر نجفی' })).toBeNull();
});
