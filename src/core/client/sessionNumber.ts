let number = 0;

/**
 * Grows when a session ends and when one begins. Work that outlasts a wait remembers the number it began
 * with and stops when it has changed: nothing of one account goes out, or is stored, under another.
 */
export const sessionNumber = () => number;

export function nextSession(): number {
  number += 1;
  return number;
}
