import { useState } from 'react';

/** Whether a sheet is open. A save that ends late closes only the opening in which it began. */
export function useOpening(): [isOpen: boolean, open: () => void, close: () => void] {
  const [opening, setOpening] = useState<object>();
  const close = () => setOpening((newest) => (newest === opening ? undefined : newest));
  return [opening !== undefined, () => setOpening({}), close];
}
