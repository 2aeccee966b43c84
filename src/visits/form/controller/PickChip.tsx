import { memo } from 'react';
import { Chip, type ChipProps } from '@/core/controls';

interface PickChipProps<Value> extends Omit<ChipProps, 'onPress'> {
  value: Value;
  /** One function for all chips of a choice. */
  pick: (value: Value) => unknown;
}

/** One of several chips: a tap draws those anew that it changes, and leaves the others. */
export const PickChip = memo(function PickChip({ value, pick, ...chip }: PickChipProps<unknown>) {
  return <Chip {...chip} onPress={() => pick(value)} />;
}) as <Value>(props: PickChipProps<Value>) => React.ReactNode;
