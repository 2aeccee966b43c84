import type { Cell } from '../conversation/types';
import { cellText } from './cells';

/** Wide enough for the longest text that shows, within bounds. */
export const columnWidths = (columns: readonly string[], shown: readonly (readonly Cell[])[]): number[] =>
  columns.map((title, place) => {
    const longest = Math.max(title.length, ...shown.map((row) => cellText(row[place]).length));
    return Math.min(260, Math.max(64, 7 * longest + 16));
  });
