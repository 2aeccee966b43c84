import { beginsLatin } from './beginsLatin';

/** Marks that nobody sees, but that count as a letter of their direction. */
export const TO_LEFT = '\u200f';
const TO_RIGHT = '\u200e';

const PERSIAN = /[\u0621-\u064a\u0671-\u06d3۰-۹]/;

/** The end of a Latin word or a grade that a Persian number follows, after a blank at least. */
const BEFORE_NUMBER = /\w\+?\u200e?(?=[^\w\u0621-\u06ff]*\s[^\w\u0621-\u06ff]*[۰-۹])/g;

const isMixed = (text: string) => PERSIAN.test(text) && /[A-Za-z]/.test(text);

/** A Latin word stands first in a Persian line, and would turn it round. */
export const isTurned = (line: string) => PERSIAN.test(line) && beginsLatin(line);

function lineInOrder(line: string): string {
  if (!isMixed(line)) return line;
  const ordered = line.replace(/[A-Za-z]\+(?!\w)/g, `$&${TO_RIGHT}`).replace(BEFORE_NUMBER, `$&${TO_LEFT}`);
  return isTurned(line) ? TO_LEFT + ordered : ordered;
}

/** Between two things: at the end of a line it goes with the second one. */
const DOT = /· +/g;

/** So does the bar, but a line may end behind it even before a no-break space: only a joiner between them holds. */
const BAR = /\| +/g;
const HELD_BAR = '|\ufeff\u00a0';

/** The arrow behind a link, which never stands on a line of its own. */
const ARROW = / +(?=←$)/;

/**
 * Keeps Persian text in order around its Latin words: it begins from the right, the sign of a grade such as "A+"
 * stays behind its letter, and a Persian number follows the word that it belongs to. Each line by itself: the phone
 * finds the direction of each anew.
 */
export function persianOrder(text: string): string {
  const whole = text
    .replace(DOT, (dot) => dot.replaceAll(' ', '\u00a0'))
    .replace(BAR, HELD_BAR)
    .replace(ARROW, '\u00a0');
  return isMixed(whole) ? whole.split('\n').map(lineInOrder).join('\n') : whole;
}
