import { replaceEqualDeep } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { type Account, canFieldWork, effectiveMode, effectiveUser, type Mode } from '@/core/client';
import type { SessionState } from './SessionState';

/** Where the session sends the user. */
export interface Destination {
  href: string;
  /** The screens of the old mode go, instead of staying beneath. */
  afresh: boolean;
}

interface Kept {
  ready: boolean;
  account: Account | null;
  /** The mode last asked for; the account may not allow it. */
  asked: Mode;
  fellBack: number;
  destination: Destination | null;
}

type Held = Kept & Pick<SessionState, 'user' | 'mode' | 'canSwitch'>;

let held: Held = {
  ready: false,
  account: null,
  asked: 'manager',
  fellBack: 0,
  destination: null,
  user: null,
  mode: 'manager',
  canSwitch: false,
};
const subscribers = new Set<() => void>();

/** The session as it is now. Whatever runs later asks again. */
export const current = (): Held => held;

/** An account like the one before stays the same object, and so does its user: nothing is drawn again for it. */
export function change(part: Partial<Kept>): void {
  const next = { ...held, ...part };
  next.account = replaceEqualDeep(held.account, next.account);
  next.mode = effectiveMode(next.account, next.asked);
  next.canSwitch = canFieldWork(next.account);
  if (next.account !== held.account || next.mode !== held.mode) {
    next.user = effectiveUser(next.account, next.asked);
  }
  held = next;
  for (const told of [...subscribers]) told();
}

function subscribe(told: () => void) {
  subscribers.add(told);
  return () => {
    subscribers.delete(told);
  };
}

export const useHeld = () => useSyncExternalStore(subscribe, current, current);

const destination = () => held.destination;
export const useDestination = () => useSyncExternalStore(subscribe, destination, destination);

/** True while the session is about to open an address: the start page then leaves the user alone. */
export const useIsMoving = () => useDestination() !== null;
