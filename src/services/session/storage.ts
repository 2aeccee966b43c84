import type { Account, Mode } from '@/core/client';
import { secureStore } from '@/platform/secure-store';
import { usableAccount } from './account';

const TOKEN = 'kivos.token';
const USER = 'kivos.user';
const MODE = 'zelvan.mode';

/** What can't be read counts as absent. */
async function read(item: string): Promise<string | null> {
  try {
    return (await secureStore.getItemAsync(item)) || null;
  } catch {
    return null;
  }
}

let last: Promise<void> = Promise.resolve();

/**
 * Writes run one after another, in the order they were asked for: a sign-out and the sign-in right after it must
 * not mix. A failed one is ignored: the session then lasts until the app closes.
 */
function write(item: string, value: string | null): Promise<void> {
  last = last
    .then(() => (value ? secureStore.setItemAsync(item, value) : secureStore.deleteItemAsync(item)))
    .catch(() => {});
  return last;
}

export const readToken = () => read(TOKEN);
export const writeToken = (token: string | null) => write(TOKEN, token);

export async function readUser(): Promise<Account | null> {
  const text = await read(USER);
  try {
    return text ? usableAccount(JSON.parse(text)) : null;
  } catch {
    return null;
  }
}
export const writeUser = (account: Account | null) => write(USER, account && JSON.stringify(account));

export const readMode = () => read(MODE);
/** Manager mode is the absence of the item. */
export const writeMode = (mode: Mode) => write(MODE, mode === 'rep' ? mode : null);
