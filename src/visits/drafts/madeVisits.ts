import { clockAhead, serverNow } from '@/core/client';
import { keptEach, textStore } from '@/core/files';
import { useShared } from '@/core/shared';
import { type CustomerRef, refOf } from '@/services/customers';
import type { HomePlan } from '@/services/rep-home';
import { useUser } from '@/services/session';
import { visitDay } from '@/visits/state';
import type { DraftEntry, DraftState } from './types';
import { useDrafts } from './useDrafts';

/** A visit that the rep has made, while the server's answers still have it as planned. */
export interface MadeVisit {
  customer: CustomerRef;
  day: string;
  /** How the customer is called; only while the visit is on the phone. */
  label?: string;
  /** "stored": the server has it, and the home was read before that. */
  state: Exclude<DraftState, 'draft'> | 'stored';
}

interface StoredVisit {
  /** As it had on the phone. */
  id?: string;
  customer: CustomerRef;
  day: string;
  at: number;
  /** When, by the server's clock: the phone's may be put right meanwhile. */
  serverAt?: number;
}

/** So many visits nobody makes before the home is read again. */
const MOST = 50;

/** In a file: an app that begins without a connection has a home from before the visit, and would offer it again. */
const storedOf = keptEach<readonly StoredVisit[]>(textStore('visits-stored-'), {
  empty: [],
  parse(text) {
    const visits = JSON.parse(text);
    return Array.isArray(visits) ? visits : [];
  },
});

export const readStored = (user: string) => storedOf(user).ready();

/**
 * The server has taken a visit, and the phone is about to forget it: only once this is written, or an app that ends
 * between the two would offer the visit again.
 */
export async function rememberStored(user: string, { id, s }: DraftEntry): Promise<void> {
  if (!s.customer) return;
  const visit = { id, customer: s.customer.id, day: visitDay(s), at: Date.now(), serverAt: serverNow() };
  await storedOf(user).change((all) => [...all.filter((one) => one.id !== id).slice(1 - MOST), visit]);
}

/** Whether an answer came before the server had the visit, and so doesn't know of it. */
export function isNewTo(
  answeredAt: number,
  { at, serverAt = Number.POSITIVE_INFINITY }: Pick<StoredVisit, 'at' | 'serverAt'>,
): boolean {
  const now = Date.now();
  // The phone's clock may have been put back since the visit. An answer of the future came before that, as the visit did.
  const isPutRight = (serverNow() !== undefined || at > now) && answeredAt <= now;
  return (isPutRight ? Math.min(at, serverAt + clockAhead()) : at) >= answeredAt;
}

/** The visits that an answer of the server doesn't know. `answeredAt` is when that came, in ms. */
export function useMadeVisits(answeredAt = 0): readonly MadeVisit[] {
  const { id } = useUser();
  const drafts = useDrafts();
  const waiting = drafts.flatMap(({ s, state }): MadeVisit[] =>
    state !== 'draft' && s.customer
      ? [{ customer: s.customer.id, day: visitDay(s), label: s.customer.label, state }]
      : [],
  );
  const stored = useShared(storedOf(id)) ?? [];
  // for a moment it stands in both
  const isHere = (visit: StoredVisit) => drafts.some(({ id }) => id === visit.id);
  const known = stored.filter((one) => isNewTo(answeredAt, one) && !isHere(one));
  return [...waiting, ...known.map(({ customer, day }): MadeVisit => ({ customer, day, state: 'stored' }))];
}

/** An item whose visit the server hasn't: after the day it counts as missed. */
const WITHOUT_VISIT: readonly unknown[] = ['planned', 'missed'];

/** Which planned items of a day these visits fulfil, by the item's id: who is planned twice is visited twice. */
export function madeItems<Id>(
  plans: readonly (Pick<HomePlan, 'state' | 'kind' | 'customer'> & { id: Id })[],
  made: readonly MadeVisit[],
  day: string,
): ReadonlyMap<Id, MadeVisit['state']> {
  const left = made.filter((visit) => visit.day === day);
  const items = new Map<Id, MadeVisit['state']>();
  for (const { id, state, kind, customer } of plans) {
    if (!WITHOUT_VISIT.includes(state) || kind === 'leave' || !customer) continue;
    const at = left.findIndex((visit) => visit.customer === refOf(customer.ctype, customer.id));
    const [visit] = at < 0 ? [] : left.splice(at, 1);
    if (visit) items.set(id, visit.state);
  }
  return items;
}
