import { fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { TypeSpec } from '@/records/definitions';
import { holdAsks } from '@/records/report/holdAsks';
import { HoldSheet } from './HoldSheet';

jest.mock('@/records/definitions/keeper', () => ({ useDefs: () => undefined }));

const spec: TypeSpec = {
  steps: [],
  fields: [{ key: 'f1', kind: 'yes_no', label: 'پذیرایی شد', stage: 'report', required: true }],
};

test('the sheet takes no changes while it is being sent: they would be lost', () => {
  const change = jest.fn(() => true);
  const inputs = {
    raw: { f1: true },
    touched: new Set<string>(),
    known: {},
    setKnown: () => {},
    isChanged: false,
    server: undefined,
    isOpen: () => true,
    restart: () => {},
    changeOf: () => change,
    setServer: () => {},
    setUnfinished: () => {},
    unfinishedIn: () => undefined,
  };
  const asks = holdAsks(spec, {}, { ...inputs, result: '' });
  const sheet = (busy: boolean) => (
    <SafeAreaProvider
      initialMetrics={{
        frame: { x: 0, y: 0, width: 390, height: 800 },
        insets: { top: 0, bottom: 0, left: 0, right: 0 },
      }}
    >
      <HoldSheet
        open
        onClose={() => {}}
        spec={spec}
        inputs={inputs}
        asks={asks}
        attendance={undefined}
        busy={busy}
        isOver={false}
        onHold={() => {}}
      />
    </SafeAreaProvider>
  );
  render(sheet(true));
  fireEvent.press(screen.getByText('خیر', { includeHiddenElements: true }));
  expect(change).not.toHaveBeenCalled();
  screen.rerender(sheet(false));
  fireEvent.press(screen.getByText('خیر'));
  expect(change).toHaveBeenCalledTimes(1);
});
