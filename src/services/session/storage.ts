import type { Account, Mode } from '@/core/client';
import { patiently } from '@/core/files';
import { secureStore } from '@/platform/secure-store';
import { usableAccount } from './account';

const TOKEN = 'kivos.token';
const USER = 'kivos.user';
const MODE = 'zelvan.mode';

/** What can't be read counts as absent: then somebody must sign in, which takes a connection. */
async function read(item: string): Promise<string | null> {
  return (await patiently(() => secureStore.getItemAsync(item)).catch(() => null)) || null;
}

const put = (item: string, value: string | null) =>
  value ? secureStore.setItemAsync(item, value) : secureStore.deleteItemAsync(item);

let last: Promise<void> = Promise.resolve();

/**
 * Writes run one after another, in the order they were asked for: a sign-out and the sign-in right after it must
 * not mix. A failed one is ignored: the session then lasts until the app closes.
 */
function inTurn(writes: () => Promise<void>): Promise<void> {
  last = last.then(writes).catch(() => {});
  return last;
}

const write = (item: string, value: string | null) => inTurn(() => put(item, value));

export const readToken = () => read(TOKEN);

export async function readUser(): Promise<Account | null> {
  const text = await read(USER);
  try {
    return text ? usableAccount(JSON.parse(text)) : null;
  } catch {
    return null;
  }
}
export const writeUser = (account: Account) => write(USER, JSON.stringify(account));

export const readMode = () => read(MODE);
/** Manager mode is the absence of the item. */
export const writeMode = (mode: Mode) => write(MODE, mode === 'rep' ? mode : null);

/**
 * A token must never stand beside another account, wherever the app is killed or the phone fails to write: the old one
 * goes first, and the new one comes last.
 */
export const writeSession = (token: string, account: Account) =>
  inTurn(async () => {
    await put(TOKEN, null);
    await put(USER, JSON.stringify(account));
    await put(MODE, null);
    await put(TOKEN, token);
  });

export const forgetSession = () => Promise.all([TOKEN, USER, MODE].map((item) => write(item, null)));
