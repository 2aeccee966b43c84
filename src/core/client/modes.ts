import { type Account, accountOf, canFieldWork, type Mode } from './account';
import { withoutHalfSpaces } from './withoutHalfSpaces';

/** The server's text when it refuses rep mode. */
export const MODE_REFUSED = 'حالت مدرپ برای این حساب روشن نیست.';

export const parseMode = (stored: string | null | undefined): Mode => (stored === 'rep' ? 'rep' : 'manager');

export const effectiveMode = (account: Account | null | undefined, chosen: Mode): Mode =>
  chosen === 'rep' && canFieldWork(account) ? 'rep' : 'manager';

/** The account as the screens see it: in rep mode a manager is a rep. */
export function effectiveUser(account: Account | null | undefined, chosen: Mode): Account | null {
  if (!account) return null;
  const own = accountOf(account);
  return effectiveMode(own, chosen) === 'rep' ? { ...own, role: 'rep', real_role: 'manager' } : own;
}

export const modeHeaders = (mode: Mode): Record<string, string> =>
  mode === 'rep' ? { 'X-Zelvan-As': 'rep' } : {};

/** An entry that waits on the phone keeps the mode it was made in, and goes out in it. */
export interface ModeTag {
  as?: 'rep';
}

export const itemTag = (mode: Mode): ModeTag => (mode === 'rep' ? { as: 'rep' } : {});

export const itemMode = (item: ModeTag | null | undefined): Mode => (item?.as === 'rep' ? 'rep' : 'manager');

export function isModeRefusal(status: number, answer: unknown): boolean {
  if (status !== 403 || typeof answer !== 'object' || answer === null) return false;
  const { error } = answer as { error?: unknown };
  return typeof error === 'string' && withoutHalfSpaces(error) === withoutHalfSpaces(MODE_REFUSED);
}
