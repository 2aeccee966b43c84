import { useState } from 'react';

/** Changes when other rows stand in the place of the old ones: of those, the first has gone. */
export function useReplaced<Row>(
  rows: readonly Row[],
  rowKey: (row: Row, index: number) => string | number,
): number {
  const [times, setTimes] = useState(0);
  const keyOf = (index: number) => (index in rows ? rowKey(rows[index] as Row, index) : undefined);
  const [first, setFirst] = useState(() => keyOf(0));
  if (keyOf(0) !== first) {
    setFirst(keyOf(0));
    if (!rows.some((_, index) => keyOf(index) === first)) setTimes(times + 1);
  }
  return times;
}
