import { useEffect, useMemo } from 'react';
import { type ApiRead, useApi, useNoNet } from '@/core/reads';
import { refOf, splitRef, useKeptLists } from '@/services/customers';
import { formKey, type KeptAnswer, keepAnswers, keptAnswer, offlineForm } from '@/visits/drafts';
import { cleanFormData, type VisitFormData, type VisitFormState } from '@/visits/state';
import type { VisitForm } from './visitForm';

const refIn = (data: VisitFormData | null | undefined) => (data?.c ? refOf(data.c.ctype, data.c.id) : null);

interface FormData {
  form: ApiRead<VisitFormData>;
  data: VisitFormData | undefined;
  keptAt: number | null;
  keptGeneric: boolean;
}

/** What the form offers for its customer: from the server, else from the phone, else made up from another's. */
export function useFormData(
  { user, dispatch }: VisitForm,
  { customer, loadedFor }: VisitFormState,
): FormData {
  const ref = customer?.id ?? null;
  const parts = ref && splitRef(ref);
  const form = useApi<VisitFormData>(parts ? '/visit-form' : null, parts || {}, { staleTime: 60_000 });
  const noNet = useNoNet(form) && ref !== null;
  // read from the phone only when they are needed
  const lists = useKeptLists(noNet ? user : null);
  const { data: answer, isError } = form;

  useEffect(() => {
    const own = refIn(answer);
    const key = own && formKey(own);
    if (key) void keepAnswers(user, { [key]: answer });
  }, [user, answer]);

  const label = customer?.label ?? '';
  const isMissing = ref !== null && !answer && (isError || noNet);
  const canMakeUp = noNet && lists !== null;
  const own = isMissing ? keptAnswer<VisitFormData>(user, formKey(ref)) : null;
  const generic = useMemo(
    () => (isMissing && !own && canMakeUp ? offlineForm(user, ref, label) : null),
    [isMissing, own, canMakeUp, user, ref, label],
  );
  const kept: KeptAnswer<VisitFormData> | null = own ?? generic;

  const found = answer ?? kept?.data;
  const data = useMemo(
    () => (found && ref !== null && refIn(found) === ref ? cleanFormData(found) : undefined),
    [found, ref],
  );

  useEffect(() => {
    if (data && ref !== null && loadedFor !== ref) dispatch({ type: 'formLoaded', ref, data });
  }, [data, ref, loadedFor, dispatch]);

  return { form, data, keptAt: kept?.at ?? null, keptGeneric: generic !== null };
}
