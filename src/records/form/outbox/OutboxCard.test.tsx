import { render, screen } from '@testing-library/react-native';
import type { RecordsOutboxEntry } from './book';
import { OutboxCard } from './OutboxCard';

const mockTypes = [
  { code: 'sample', base: 'request' },
  { code: 'office', base: 'office' },
];
let mockQueue: Partial<RecordsOutboxEntry>[];
jest.mock('@/records/definitions/keeper', () => ({ useDefs: () => ({ types: mockTypes }) }));
let mockOnForm: string[];
jest.mock('./queue', () => ({
  useRecordsQueue: () => mockQueue,
  recordsOutbox: { useAwaited: () => mockOnForm },
}));

const entry = (id: string, type: string, state: RecordsOutboxEntry['state']) =>
  ({ id, state, label: id, error: 'ناقص', body: { type } }) as RecordsOutboxEntry;

test('a list shows its own records, and those of types that the phone no longer knows', () => {
  mockOnForm = ['d'];
  mockQueue = [
    entry('d', 'sample', 'sending'),
    entry('a', 'sample', 'refused'),
    entry('b', 'gone', 'refused'),
    entry('c', 'office', 'refused'),
  ];
  render(<OutboxCard families={['request']} />);
  expect(['a', 'b', 'c'].filter((label) => screen.queryByText(label))).toEqual(['a', 'b']);
  expect(screen.getAllByText('باز کردن')).toHaveLength(1);
  expect(screen.getAllByText('حذف')).toHaveLength(2);
  expect(screen.queryByText('ارسال اکنون')).toBeNull();

  mockQueue = [entry('a', 'sample', 'sending'), entry('b', 'gone', 'queued'), entry('c', 'office', 'queued')];
  screen.rerender(<OutboxCard families={['request']} />);
  expect(screen.getByText(/^۲ مورد در صف ارسال/)).toBeTruthy();

  mockQueue = [entry('c', 'office', 'queued')];
  screen.rerender(<OutboxCard families={['request']} />);
  expect(screen.toJSON()).toBeNull();
});
