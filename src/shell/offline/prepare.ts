import type { Account } from '@/core/client';
import { readDefs } from '@/records/definitions';
import { queues } from './queues';

/**
 * What of the phone a first screen shows at once or could write over, a line for each feature: `ready` of a kept value,
 * for that account. All else is read by who needs it. Both modes of an account read the same files. A function, so that
 * the sign-in screen loads none of it.
 */
const kept = (): readonly ((account: Account) => Promise<unknown>)[] => [
  readDefs,
  ...queues.map(({ read }) => read),
];

/** A phone that is slow to read its files opens the app all the same; what isn't read yet has no value then. */
const LONGEST_MS = 4000;

/** Runs before the signed-in area is drawn. Never fails. */
export async function prepare(account: Account): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const enough = new Promise<void>((done) => {
    timer = setTimeout(done, LONGEST_MS);
  });
  await Promise.race([Promise.allSettled(kept().map(async (read) => read(account))), enough]);
  clearTimeout(timer);
}
