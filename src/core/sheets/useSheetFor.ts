import { useState } from 'react';

export interface SheetFor<Item> {
  /** What the sheet is about, also while it slides away. */
  item: Item | undefined;
  isOpen: boolean;
  open: (item: Item) => void;
  close: () => void;
}

/** A sheet for one of many rows. */
export function useSheetFor<Item>(): SheetFor<Item> {
  const [state, setState] = useState<{ item?: Item; isOpen: boolean }>({ isOpen: false });
  return {
    item: state.item,
    isOpen: state.isOpen,
    open: (item) => setState({ item, isOpen: true }),
    close: () => setState(({ item }) => ({ item, isOpen: false })),
  };
}
