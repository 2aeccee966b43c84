import { replaceEqualDeep } from '@tanstack/react-query';
import { useSyncExternalStore } from 'react';
import { type Account, canFieldWork, effectiveMode, effectiveUser, type Mode } from '@/core/client';
import { shared } from '@/core/shared';
import type { SessionState } from './SessionState';

/** Where the session sends the user. */
export interface Destination {
  href: string;
  /** The screens of the old mode go, instead of staying beneath. */
  afresh: boolean;
}

interface Chosen {
  ready: boolean;
  account: Account | null;
  /** The mode last asked for; the account may not allow it. */
  asked: Mode;
  fellBack: number;
  destination: Destination | null;
}

type Held = Chosen & Pick<SessionState, 'user' | 'mode' | 'canSwitch'>;

const held = shared<Held>({
  ready: false,
  account: null,
  asked: 'manager',
  fellBack: 0,
  destination: null,
  user: null,
  mode: 'manager',
  canSwitch: false,
});

/** The session as it is now. Whatever runs later asks again. */
export const current = held.now;

export const useHeld = held.useNow;

/** An account like the one before stays the same object, and so does its user: nothing is drawn again for it. */
export function change(part: Partial<Chosen>): void {
  const before = current();
  const next = { ...before, ...part };
  next.account = replaceEqualDeep(before.account, next.account);
  next.mode = effectiveMode(next.account, next.asked);
  next.canSwitch = canFieldWork(next.account);
  if (next.account !== before.account || next.mode !== before.mode) {
    next.user = effectiveUser(next.account, next.asked);
  }
  held.set(next);
}

const destination = () => current().destination;
export const useDestination = () => useSyncExternalStore(held.listen, destination, destination);

/** True while the session is about to open an address: the start page then leaves the user alone. */
export const useIsMoving = () => useDestination() !== null;
