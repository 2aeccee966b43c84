import { type PickedCustomer, refOf } from '@/services/customers';
import { normHM } from './clock';

/** When and where an event is to be held, as it is being edited. The held check-in is judged against it. */
export interface SetInput {
  time: string;
  end: string;
  where: 'none' | 'customer' | 'here';
  customer: PickedCustomer | null;
  /** A point that was set before: it is kept, and none is made anew. */
  here: SetPoint | null;
  /** One of the customer's work places. */
  placeId: number | null;
}

interface SetPoint {
  lat: number;
  lng: number;
  accuracy: number | null;
}

/** "nf": an event that is set by its time alone. */
export type SetMode = 'group' | 'nf';

/** What is read here of an event's set. */
export interface ServerSet {
  time?: string | null;
  end_time?: string | null;
  at_lat?: number | null;
  at_lng?: number | null;
  at_ctype?: string | null;
  at_cid?: number | string | null;
  at_place_id?: number | null;
  /** The name of the place. */
  place?: string | null;
}

/** The time and place in the body of `PUT /activities/{id}/set`. */
export interface SetBody {
  time: string;
  end_time: string;
  at_customer: string | null;
  at_place_id: number | null;
  at_lat: number | null;
  at_lng: number | null;
}

export const blankSet = (): SetInput => ({
  time: '',
  end: '',
  where: 'none',
  customer: null,
  here: null,
  placeId: null,
});

export function setFrom(set: ServerSet | null | undefined): SetInput {
  if (!set) return blankSet();
  const { at_lat, at_lng, at_ctype, at_cid, at_place_id, place } = set;
  const times = { ...blankSet(), time: set.time ?? '', end: set.end_time ?? '' };
  if (at_lat != null && at_lng != null)
    return { ...times, where: 'here', here: { lat: at_lat, lng: at_lng, accuracy: null } };
  if (!at_ctype || at_cid == null) return times;
  return {
    ...times,
    where: 'customer',
    customer: { id: refOf(at_ctype, at_cid), label: place ?? '', sub: '' },
    placeId: at_place_id ?? null,
  };
}

export function setBody(set: SetInput, mode: SetMode): SetBody {
  const customer = mode === 'group' && set.where === 'customer' ? set.customer : null;
  const point = mode === 'group' && set.where === 'here' ? set.here : null;
  return {
    time: normHM(set.time) ?? '',
    end_time: normHM(set.end) ?? '',
    at_customer: customer?.id ?? null,
    at_place_id: customer ? set.placeId : null,
    at_lat: point?.lat ?? null,
    at_lng: point?.lng ?? null,
  };
}

/** What keeps the set from being saved. */
export function setError(set: SetInput, mode: SetMode): string | undefined {
  const start = normHM(set.time);
  const end = normHM(set.end);
  if (start === null || end === null) return 'ساعت را به شکل ۰۹:۳۰ بنویسید.';
  if (end && !start) return 'بدون ساعت شروع، ساعت پایان معنا ندارد.';
  if (end && end <= start) return 'ساعت پایان باید پس از ساعت شروع باشد.';
  if (mode === 'group' && set.where === 'customer' && !set.customer)
    return 'مشتری محل برگزاری را انتخاب کنید.';
  return undefined;
}
