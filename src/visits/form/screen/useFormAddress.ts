import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';
import { isSheetOpen } from '@/core/sheets';
import type { CustomerRef } from '@/services/customers';
import { hasContent, hasReport, unnamed } from '@/visits/state';
import type { VisitFormHandle } from '../controller/VisitFormHandle';
import { useOpenDraft } from './useOpenDraft';

/** How another screen opens the form, all as it stands in the address. */
type Asked = Partial<Record<'customer' | 'type' | 'record' | 'draft', string>>;

interface Opening {
  customer: CustomerRef;
  /** Of a visit type that the company made. */
  type?: string;
  /** Begins with a recording. */
  records: boolean;
}

const NOTHING = { customer: undefined, type: undefined, record: undefined, draft: undefined };

const customerIn = ({ customer = '' }: Asked) =>
  /^(doctor|pharmacy|center):\d{1,12}$/.test(customer) ? customer : undefined;

const typeIn = ({ type = '' }: Asked) => (/^[\w-]{1,64}$/.test(type) ? type : undefined);

export interface Linked {
  /** Another visit is on the form: the rep decides. */
  isAsking: boolean;
  /** Stays with the visit on the form. */
  keep: () => void;
  /** Gives it up for the new one. */
  drop: () => void;
}

/** Does what the address asks for, once, as soon as the visit on the form may be changed. */
export function useFormAddress(f: VisitFormHandle): Linked {
  const asked = useLocalSearchParams<Asked>();
  const navigation = useNavigation<{ setParams: (params: object) => void; isFocused: () => boolean }>();
  const openDraft = useOpenDraft(f);
  /** Waits for the rep's decision about the visit with that draft id. */
  const [waiting, setWaiting] = useState<{ opening: Opening; over: string }>();
  /** Whose visit begins with a recording. */
  const [recordFor, setRecordFor] = useState<CustomerRef>();
  const { s, dispatch, data, held, draftId, startOver } = f;
  const hasOwn = Object.keys(s.own).length > 0;

  function begin({ customer, type, records }: Opening) {
    dispatch({ type: 'customer', customer: unnamed(customer) });
    // the type that the form has was another customer's, unless the rep chose it before there was one
    if (type || s.customer) dispatch({ type: 'set', patch: { typeCode: type ?? null } });
    setRecordFor(records ? customer : undefined);
  }

  /** For the visit on the form. What was filled in for another type would be lost with that. */
  function goOn(type: string | undefined, records: boolean) {
    if (type && !hasOwn) dispatch({ type: 'set', patch: { typeCode: type } });
    setRecordFor(records ? s.customer?.id : undefined);
  }

  function open(opening: Opening) {
    if (s.customer?.id === opening.customer) return goOn(opening.type, opening.records);
    // a report whose customer was taken off just now is given this one; who is about to record begins another
    const lacksCustomer = !s.customer && !f.restored && !hasOwn && !opening.records;
    // a visit that was recorded before goes back to where it waited
    if (s.offline) f.newVisit();
    else if (!lacksCustomer && (hasOwn || hasContent(s) || hasReport(s)))
      return setWaiting({ opening, over: draftId });
    else if (f.restored) f.startOver();
    begin(opening);
  }

  const take = useEffectEvent(() => {
    navigation.setParams(NOTHING);
    const customer = customerIn(asked);
    const type = typeIn(asked);
    const records = asked.record === '1';
    setWaiting(undefined);
    if (asked.draft) openDraft(asked.draft);
    else if (customer) open({ customer, type, records });
    else goOn(type, records);
  });
  const question = JSON.stringify(asked);
  useEffect(() => {
    if (held || question === '{}') return;
    // a tab that is just being opened would forget that its address has changed
    const timer = setTimeout(() => take());
    return () => clearTimeout(timer);
  }, [held, question]);

  // the phone's question about the position would end the recording
  const isReady = data !== undefined && !f.checkin.isAsking;
  // also once the form has left that customer: chosen again later, he isn't to be recorded unasked
  const isDue = recordFor !== undefined && (isReady || s.customer?.id !== recordFor);
  const record = useEffectEvent(() => {
    setRecordFor(undefined);
    // on another page or under a sheet nobody would see that it runs, and an app that is put away hears nothing
    const isSeen = navigation.isFocused() && !isSheetOpen() && AppState.currentState !== 'background';
    // nor may it take the place of one that he has begun himself
    if (s.customer?.id === recordFor && !held && !hasReport(s) && !s.absent && isSeen) f.rec.start();
  });
  useEffect(() => {
    if (isDue) record();
  }, [isDue]);

  const isAsking = waiting?.over === draftId;
  return {
    isAsking,
    keep: () => setWaiting(undefined),
    drop() {
      setWaiting(undefined);
      startOver();
      if (waiting) begin(waiting.opening);
    },
  };
}
