import { useEffect, useMemo, useState } from 'react';
import { useOffline } from '@/core/client';
import { type ApiRead, useApi, useNoNet } from '@/core/reads';
import { type CustomerRef, refOf, splitRef, useKeptLists } from '@/services/customers';
import { formKey, type KeptAnswer, keepAnswers, keptAnswer, offlineForm, useStandsIn } from '@/visits/drafts';
import { cleanFormData, type VisitFormData, type VisitFormState } from '@/visits/state';
import type { VisitForm } from './visitForm';

const refIn = (data: VisitFormData | null | undefined) => (data?.c ? refOf(data.c.ctype, data.c.id) : null);

interface FormData {
  form: ApiRead<VisitFormData>;
  data: VisitFormData | undefined;
  keptAt: number | null;
  keptGeneric: boolean;
}

/** Form data made up from another customer's; none when the phone has nothing to make them of. */
interface MadeUp {
  ref: CustomerRef;
  kept: KeptAnswer<VisitFormData> | null;
}

/** What the form offers for its customer: from the server, else from the phone, else made up from another's. */
export function useFormData(
  { user, dispatch }: VisitForm,
  { customer, loadedFor, isStandIn, offline }: VisitFormState,
  isSaving: boolean,
): FormData {
  const ref = customer?.id ?? null;
  const parts = ref && splitRef(ref);
  const form = useApi<VisitFormData>(parts ? '/visit-form' : null, parts || {}, { staleTime: 60_000 });
  const isOffline = useOffline();
  const noNet = useNoNet(form) && ref !== null;
  const standsIn = useStandsIn(form, ref);
  // read from the phone only when they are needed
  const lists = useKeptLists(noNet ? user : null);
  const { data: answer, isError } = form;

  useEffect(() => {
    const own = refIn(answer);
    const key = own && formKey(own);
    if (key) void keepAnswers(user, { [key]: answer });
  }, [user, answer]);

  const isMissing = ref !== null && !answer && (isError || standsIn);
  const own = isMissing ? keptAnswer<VisitFormData>(user, formKey(ref)) : null;
  // without a connection only, and then until the first answer: the rep is typing into what it shows
  const [madeUp, setMadeUp] = useState<MadeUp>();
  const isGeneric = isMissing && !own && (madeUp?.ref === ref || (noNet && lists !== null));
  if (isGeneric && madeUp?.ref !== ref)
    setMadeUp({ ref, kept: offlineForm(user, ref, customer?.label ?? '') });
  if (!isGeneric && madeUp) setMadeUp(undefined);
  const generic = isGeneric ? (madeUp?.kept ?? null) : null;

  const kept = own ?? generic;
  const found = answer ?? kept?.data;
  const data = useMemo(
    () => (found && ref !== null && refIn(found) === ref ? cleanFormData(found) : undefined),
    [found, ref],
  );
  const isServers = answer !== undefined;
  // what is being saved, or was, goes out as the rep saw it
  const isWanted = loadedFor !== ref || (isStandIn && isServers && !offline && !isSaving);
  useEffect(() => {
    if (data && ref !== null && isWanted) dispatch({ type: 'formLoaded', ref, data, isStandIn: !isServers });
  }, [data, ref, isWanted, isServers, dispatch]);
  const keptAt = kept && (isOffline || isError) ? kept.at : null;
  return { form, data, keptAt, keptGeneric: generic !== null };
}
