import { isValidElement, type ReactNode } from 'react';
import { isTurned, persianOrder, TO_LEFT } from './persianOrder';

const isText = (piece: ReactNode) => typeof piece === 'string' || typeof piece === 'number';

/** What a text says, with what the texts inside it say. */
function wordsOf(content: ReactNode): string {
  if (isText(content)) return String(content);
  if (Array.isArray(content)) return content.map(wordsOf).join('');
  return isValidElement<{ children?: ReactNode }>(content) ? wordsOf(content.props.children) : '';
}

/** The content of a text in Persian order; pieces written around a value count as one text. */
export function inOrder(content: ReactNode): ReactNode {
  if (!Array.isArray(content)) return typeof content === 'string' ? persianOrder(content) : content;
  const words = wordsOf(content);
  const ordered = persianOrder(words);
  if (ordered === words) return content;
  // several texts inside may come as a list
  if (!content.flat(Number.POSITIVE_INFINITY).some((piece) => isValidElement(piece))) return ordered;
  /** Whether a line that Latin turns round begins there, perhaps in another piece. */
  const isTurnedAt = (at: number) => isTurned(words.slice(at).split('\n', 1)[0] ?? '');
  let end = 0;
  const pieces = content.map((piece) => {
    end += wordsOf(piece).length;
    if (typeof piece !== 'string') return piece;
    return persianOrder(piece) + (piece.endsWith('\n') && isTurnedAt(end) ? TO_LEFT : '');
  });
  return isTurnedAt(0) ? [TO_LEFT, ...pieces] : pieces;
}
