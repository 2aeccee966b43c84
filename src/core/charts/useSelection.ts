import { useState } from 'react';

export interface Selection {
  selected: number | undefined;
  select: (index: number | undefined) => void;
  /** Selects, or clears what is selected already. */
  toggle: (index: number) => void;
  /** The pointer has gone: clears, unless something else was selected meanwhile. */
  leave: (index: number) => void;
}

/** The one point, column or row that is looked at. New data can be shorter: what lies past its end is not selected. */
export function useSelection(count: number): Selection {
  const [index, select] = useState<number>();
  return {
    selected: index !== undefined && index < count ? index : undefined,
    select,
    toggle: (next) => select((was) => (was === next ? undefined : next)),
    leave: (left) => select((was) => (was === left ? undefined : was)),
  };
}
