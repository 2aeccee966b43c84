import type { Palette } from '@/core/theme';

/** So many categories get a colour of their own; the rest share the grey one. */
export const CAT_MAX = 6;

const ORDER = [0, 1, 4, 5, 2, 7];
const OTHER = 6;

export function catColor(c: Palette, index: number): string {
  return c.series[ORDER[index] ?? OTHER] as string;
}
