import { fireEvent, render, screen } from '@testing-library/react-native';
import type { PlanEntry } from '@/day/PlanEntry';
import type { PlanOps } from '@/day/plans';
import { OrderSheet } from './OrderSheet';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

test('rows don’t move under the thumb when somebody adds to the day, also before the first one is moved', () => {
  const run = jest.fn(async () => null);
  const ops = { order: { isPending: false }, run } as unknown as PlanOps;
  const sheet = (...ids: number[]) => {
    const plans = ids.map((id) => ({ id, state: 'planned', label: `${id}` }) as PlanEntry);
    return <OrderSheet onClose={() => {}} day="2026-10-07" plans={plans} ops={ops} />;
  };
  const { rerender } = render(sheet(1, 2));
  rerender(sheet(3, 2, 1));
  fireEvent.press(screen.getByText('ثبت ترتیب'));
  expect(run).toHaveBeenCalledWith(ops.order, { date: '2026-10-07', ids: [1, 2, 3] });
});
