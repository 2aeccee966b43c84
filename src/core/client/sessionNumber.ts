import { shared } from '@/core/shared';

const number = shared(0);

/**
 * Grows when a session ends and when one begins. Work that outlasts a wait remembers the number it began
 * with and stops when it has changed: nothing of one account goes out, or is stored, under another.
 */
export const sessionNumber = number.now;

/** Calls the listener whenever the number has grown; gives the function that removes it. */
export const onNextSession = number.listen;

export function nextSession(): number {
  number.set(number.now() + 1);
  return number.now();
}

/**
 * The outcome of work that began in this session. When another one has begun by then it never comes, so that nothing
 * shows to the next user: no toast, no question, no share sheet.
 */
export async function whileItLasts<T>(work: Promise<T>): Promise<T> {
  const session = sessionNumber();
  const lasts = () => (session === sessionNumber() ? undefined : new Promise<never>(() => {}));
  try {
    const outcome = await work;
    await lasts();
    return outcome;
  } catch (failure) {
    await lasts();
    throw failure;
  }
}
