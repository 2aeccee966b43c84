import { useState } from 'react';

/**
 * Counts the openings of a sheet. As the key of its form, each opening begins afresh, and the last one stays as it was
 * while the sheet slides away.
 */
export function useOpenings(isOpen: boolean): number {
  const [last, setLast] = useState({ isOpen: false, count: 0 });
  if (isOpen !== last.isOpen) setLast({ isOpen, count: last.count + (isOpen ? 1 : 0) });
  return last.count;
}
