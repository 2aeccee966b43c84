import { useEffect, useMemo } from 'react';
import { type CustomerRef, refOf } from '@/services/customers/reference';
import { everybody, type FetchedRows } from './everybody';
import type { KeptCustomerRow } from './KeptCustomerRow';
import type { KeptLists } from './KeptLists';
import { ownList } from './ownList';

const together = (
  user: string,
  mine: FetchedRows | undefined,
  all: FetchedRows | undefined,
): KeptLists | null =>
  mine && all ? { user, mineAt: mine.at, mine: mine.rows, allAt: all.at, all: all.rows } : null;

/** An account's lists once they have been read from the phone; null until then. Without an account none are read. */
export function useKeptLists(user: string | null): KeptLists | null {
  const own = ownList(user ?? '');
  const mine = own.useNow();
  const all = everybody.useNow();
  useEffect(() => {
    if (user !== null) void readKeptLists(user);
  }, [user]);
  // those who prepare something from the lists rely on them staying the same
  return useMemo(() => together(user ?? '', mine, all), [user, mine, all]);
}

/** The account's own list alone: it is there long before the one of all customers. */
export const useOwnList = (user: string | null): FetchedRows | undefined => ownList(user ?? '').useNow();

export async function readKeptLists(user: string): Promise<KeptLists> {
  const own = ownList(user);
  await Promise.all([own.ready(), everybody.ready()]);
  return together(user, own.now(), everybody.now()) as KeptLists;
}

/** Calls the listener whenever one of the account's lists was renewed; gives the function that removes it. */
export function onNewLists(user: string, told: () => void): () => void {
  const removers = [ownList(user).listen(told), everybody.listen(told)];
  return () => removers.forEach((remove) => void remove());
}

/** What the phone knows of a customer: most if it is one of the user's own. Null also before the lists are read. */
export function keptCustomer(user: string, ref: CustomerRef): KeptCustomerRow | null {
  const isIt = ({ ctype, id }: KeptCustomerRow) => refOf(ctype, id) === ref;
  return ownList(user).now()?.rows.find(isIt) ?? everybody.now()?.rows.find(isIt) ?? null;
}
