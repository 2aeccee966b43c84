import { faText } from '@/analytics/context/faText';
import type { Cell } from '@/assistant/conversation/types';
import { fa, num, round2 } from '@/core/format';

/** With up to two decimals: an average of 3.4 and one of 2.6 aren't the same. */
export function figureText(value: number): string {
  const [whole = '0', part] = String(Math.abs(round2(value))).split('.');
  const text = num(Number(whole)) + (part ? `٫${fa(part)}` : '');
  return value < 0 && text !== num(0) ? `-${text}` : text;
}

/** A label or a cell as a reader knows it; nothing for nothing. */
export const cellText = (cell: Cell | undefined): string =>
  typeof cell === 'number' ? figureText(cell) : faText(cell);

/** A number of rows, which the server may also word. */
export const countText = (total: number | string): string =>
  typeof total === 'number' ? num(total) : fa(total);

/** What the text calls a source: "q2" is «منبع ۲». */
export const sourceName = (id: string | null | undefined): string => `منبع ${fa((id ?? '').slice(1))}`;

/** A text with its marks of sources as a reader knows them. */
export const withSources = (text: string | null | undefined): string =>
  (text ?? '').replace(/\s*\[(q\d+)\]/g, (_, id: string) => ` (${sourceName(id)})`);
