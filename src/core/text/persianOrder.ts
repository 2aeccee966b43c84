import { beginsLatin } from './beginsLatin';

/** Marks that nobody sees, but that count as a letter of their direction. */
export const TO_LEFT = '\u200f';
const TO_RIGHT = '\u200e';

const PERSIAN = /[\u0621-\u064a\u0671-\u06d3۰-۹]/;

/** The end of a Latin word or a grade that a Persian number follows, after a blank at least. */
const BEFORE_NUMBER = /\w\+?\u200e?(?=[^\w\u0621-\u06ff]*\s[^\w\u0621-\u06ff]*[۰-۹])/g;

/** A Latin word stands first in a Persian text, and would turn it round. */
export const isTurned = (text: string) => PERSIAN.test(text) && beginsLatin(text);

/**
 * Keeps Persian text in order around its Latin words: it begins from the right, the sign of a grade such as "A+"
 * stays behind its letter, and a Persian number follows the word that it belongs to.
 */
export function persianOrder(text: string): string {
  if (!PERSIAN.test(text) || !/[A-Za-z]/.test(text)) return text;
  const ordered = text.replace(/[A-Za-z]\+(?!\w)/g, `$&${TO_RIGHT}`).replace(BEFORE_NUMBER, `$&${TO_LEFT}`);
  return isTurned(text) ? TO_LEFT + ordered : ordered;
}
