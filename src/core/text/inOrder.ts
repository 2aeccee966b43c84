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
  if (!content.some((piece) => isValidElement(piece))) return ordered;
  const pieces = content.map((piece) => (typeof piece === 'string' ? persianOrder(piece) : piece));
  return isTurned(words) ? [TO_LEFT, ...pieces] : pieces;
}
