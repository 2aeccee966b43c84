import { useEffect, useEffectEvent } from 'react';
import { meansWait } from '@/core/client';
import { useChances } from '@/core/outbox';
import { fetchOnce, useApi } from '@/core/reads';
import { splitRef } from '@/services/customers';
import type { RepHomeData } from '@/services/rep-home';
import type { VisitFormData } from '@/visits/state';
import { dayCustomers } from './dayCustomers';
import { formKey, HOME_KEY, keepAnswers, keptAnswer, readAnswers } from './keptAnswers';

const HOME_MS = 600_000;
/** The visit form's own: what it has just read isn't read again. */
const FORM_MS = 60_000;
const NEW_ENOUGH_MS = 21_600_000;
/** On a slow line the reading takes minutes: an app that is ended meanwhile has what came until then. */
const WRITE_EVERY_MS = 3000;

/**
 * Reads the form data of the day's customers, one after another, and writes several at once. `at` is when the home came: a
 * visit made while the others are read is none that it knows.
 */
export async function prepareForms(
  user: string,
  home: RepHomeData,
  isNewest: () => boolean,
  at = Date.now(),
): Promise<void> {
  let fresh: Record<string, unknown> = { [HOME_KEY]: home };
  let writtenAt = 0;
  const write = () => {
    const answers = fresh;
    fresh = {};
    writtenAt = Date.now();
    return keepAnswers(user, answers, at);
  };
  await readAnswers(user);
  for (const ref of dayCustomers(home)) {
    const kept = keptAnswer(user, formKey(ref));
    const parts = splitRef(ref);
    // one of the future is of a clock that was ahead: nobody knows how old it is
    const age = Date.now() - (kept?.at ?? 0);
    if (!parts || (age >= 0 && age < NEW_ENOUGH_MS)) continue;
    if (!isNewest()) break;
    if (Math.abs(Date.now() - writtenAt) > WRITE_EVERY_MS) void write();
    try {
      const answer = await fetchOnce<VisitFormData>('/visit-form', parts, FORM_MS);
      // without the customer it would serve nobody
      if (answer.c) fresh[formKey(ref)] = answer;
    } catch (failure) {
      // a customer that the server refuses doesn't keep the others from being ready
      if (meansWait(failure)) break;
    }
  }
  await write();
}

/** For a rep: makes the phone ready for the day's visits, before the connection goes. */
export function useOfflinePrep(user: string): void {
  const {
    data: home,
    answeredAt,
    refetchStale,
  } = useApi<RepHomeData>('/rep/home', {}, { staleTime: HOME_MS });
  // an app that ran overnight has yesterday's day
  useChances(() => void refetchStale());
  const prepare = useEffectEvent((whose: string, data: RepHomeData, isNewest: () => boolean) =>
    prepareForms(whose, data, isNewest, answeredAt),
  );
  useEffect(() => {
    if (!home) return;
    let isNewest = true;
    void prepare(user, home, () => isNewest);
    return () => {
      isNewest = false;
    };
  }, [user, home]);
}
