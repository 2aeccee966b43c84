import type { ReactNode } from 'react';
import { Steady, SteadyCards } from '@/core/press';
import { space } from '@/core/theme';
import { useForm } from '../controller/FormContext';

/**
 * The tap that chooses a customer brings the form up under the thumb: for a moment nothing there takes a touch, or a double
 * tap would begin a recording.
 */
export function Settling({ children }: { children: ReactNode }) {
  const { s, data } = useForm();
  return (
    <SteadyCards list="visit" keys={[s.customer?.id ?? 'none', data ? 'ready' : 'waiting']}>
      <Steady gap={space.s4}>{children}</Steady>
    </SteadyCards>
  );
}
