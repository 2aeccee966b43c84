import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { onClockNews } from '@/core/client';
import { fa, hm, localStamp } from '@/core/format';
import { getCheckinProof, type LocationProof, nowByFixes } from '@/core/location';
import { useShared } from '@/core/shared';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { Place } from '@/customers/places';
import {
  ARRIVAL_SLACK_MIN,
  arrivalFor,
  arrivalWindow,
  type VisitArrival,
  type VisitFormData,
} from '@/visits/state';
import type { CheckinWatch } from '../controller/VisitFormHandle';
import type { VisitForm } from '../controller/visitForm';
import { placeOf } from '../place/places';
import { arrivalFrom, arrivalInTime, nextArrival } from './arrival';
import { checkinWatcher } from './checkinWatch';

/** A watched position that still is where the rep stands. */
const JUST_NOW_MS = 60_000;

/** Begins a work that takes the phone a while once what was tapped is on the screen; gives what ends it. */
function afterDrawing(begin: () => () => void): () => void {
  let end = () => {};
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(() => {
      end = begin();
    });
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
    end();
  };
}

interface Checkin {
  checkin: CheckinWatch;
  place: Place | null;
  arrival: VisitArrival | null;
  markArrival: () => Promise<void>;
}

/** Watches where the phone is while the rep is at a customer's, and notes the arrival. */
export function useCheckin(
  form: VisitForm,
  data: VisitFormData | undefined,
  onSite: boolean,
  isFocused: boolean,
): Checkin {
  const toast = useToast();
  const { s } = useShared(form);
  const [watcher] = useState(checkinWatcher);
  const watched = useShared(watcher);
  const { proof } = watched;
  const customer = s.customer?.id ?? null;
  const isWatching = onSite && isFocused && customer !== null;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each customer is watched anew
  useEffect(() => watcher.forget, [watcher, customer]);
  useEffect(() => {
    if (!isWatching) return;
    const end = afterDrawing(() => watcher.begin(customer));
    const front = AppState.addEventListener('change', (state) => state === 'active' && watcher.lookAgain());
    return () => {
      front.remove();
      end();
    };
  }, [watcher, isWatching, customer]);

  useEffect(() => {
    const correct = () => {
      const arrival = arrivalInTime(form.now().s);
      if (arrival) form.dispatch({ type: 'set', patch: { arrival } });
    };
    correct();
    return onClockNews(correct);
  }, [form]);

  useEffect(() => {
    // the position of the customer before is forgotten by now
    const isKnown = proof !== null && proof === watcher.now().proof;
    const next = onSite && data && isKnown && nextArrival(s, data, proof, nowByFixes());
    if (next) form.dispatch({ type: 'set', patch: { arrival: next } });
  }, [form, watcher, onSite, data, proof, s]);

  const fixNow = async (): Promise<LocationProof> =>
    proof && Date.now() - proof.at <= JUST_NOW_MS ? proof : getCheckinProof();

  const markArrival = async () => {
    const begun = form.now();
    const ref = begun.s.customer?.id;
    if (!ref) return;
    const window = arrivalWindow(begun.s);
    if (window && Date.now() > window.to)
      return toast(
        `حضور در محل فقط تا ${fa(ARRIVAL_SLACK_MIN)} دقیقه پس از پایان ویزیت ثبت‌شدنی است.`,
        'amber',
      );
    /** The rep may have gone on to another customer meanwhile. */
    const isSame = () => form.isHere(begun.stay) && form.now().s.customer?.id === ref;
    try {
      const fix = await fixNow();
      if (!isSame()) return;
      form.dispatch({ type: 'set', patch: { arrival: { ...arrivalFrom(ref, fix), marked: true } } });
      toast(`حضور شما ساعت ${hm(localStamp(fix.at))} در این محل ثبت شد.`);
    } catch (failure) {
      if (isSame()) toast(errorText(failure), 'red');
    }
  };

  const arrival = arrivalFor(s);
  // the one that a save would take
  const at = s.offline ? s.offline.where : (arrival ?? (onSite ? proof : null));
  const place =
    s.vtype === 'in_person' && data ? placeOf(data.places, s.offline?.placeId ?? s.placeId, at) : null;
  return {
    checkin: {
      ...watched,
      isAsking: isWatching && watched.asked !== customer,
      refresh: () => void watcher.refresh(),
    },
    place,
    arrival,
    markArrival,
  };
}
