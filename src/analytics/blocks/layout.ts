import type { BiBlock } from '../context';

const WIDE: readonly string[] = ['scorecard', 'product_table', 'province_table'];

/** Runs of blocks that may stand side by side; a wide one stands alone. */
export function groups(blocks: readonly BiBlock[]): BiBlock[][] {
  const all: BiBlock[][] = [];
  let isOpen = false;
  for (const block of blocks) {
    const isWide = WIDE.includes(block.kind);
    if (isOpen && !isWide) all.at(-1)?.push(block);
    else all.push([block]);
    isOpen = !isWide;
  }
  return all;
}
