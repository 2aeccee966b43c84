import { fold } from '@/services/customers';
import { faText } from '../context';
import type { BiRecord } from './BiDrillAnswer';

/** A cell as it is read. */
export const cellText = ({ cells }: BiRecord, key: string): string => faText(String(cells[key] ?? ''));

/** One of the cells holds the text, as it was sent or as it is shown, whichever keyboard wrote either. */
export function matches({ cells }: BiRecord, typed: string): boolean {
  const text = fold(typed);
  return Object.values(cells).some((cell) => {
    const sent = String(cell ?? '');
    return fold(sent).includes(text) || fold(faText(sent)).includes(text);
  });
}
