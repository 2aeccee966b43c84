import { useTheme } from '@/core/theme';
import type { PlanEntry } from '../PlanEntry';

/** Gives the colour of an item's stripe. */
export function useLineColor(): (entry: Pick<PlanEntry, 'state' | 'kind'>) => string {
  const { c } = useTheme();
  return ({ state, kind }) => {
    if (state === 'done') return c.green;
    if (state === 'missed') return c.red;
    if (state === 'cancelled') return c.line;
    return kind === 'visit' ? c.blue : c.teal;
  };
}
