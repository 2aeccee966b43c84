import { distanceM, LEARN_MAX_ACC_M, type LocationProof } from '@/core/location';
import { type PickedCustomer, splitRef } from '@/services/customers';
import type { MapView, Point } from '@/services/map';
import type { Customer } from '../Customer';
import type { Place, PlaceBody, PlaceKind } from '../Place';
import { ownPosition, placeLocated, pointOf } from './place';

/** What the user has put into the sheet of a place. */
export interface PlaceForm {
  /** The number of a place, "new" for one more, null for a customer who has none. */
  chosen: number | 'new' | null;
  /** Of a new place. */
  kind: PlaceKind;
  name: string;
  /** The position is the phone's own or a point of the map, never both. */
  fix: LocationProof | null;
  point: Point | null;
  /** Null until the user types: what is stored then stays as it is. */
  address: string | null;
  city: string | null;
  note: string;
  center: PickedCustomer | null;
}

/** Where the sheet is opened: at a place, at "new", or with 0 at a customer that has no places. */
export type PlaceStart = number | 'new';

export function newPlaceForm({ c, places }: Customer, start: PlaceStart, kind: PlaceKind): PlaceForm {
  const first = (places?.find(({ id }) => id === start) ?? places?.[0])?.id;
  return {
    chosen: start === 'new' ? start : (first ?? (c.ctype === 'doctor' ? 'new' : null)),
    kind,
    name: '',
    fix: null,
    point: null,
    address: null,
    city: null,
    note: '',
    center: null,
  };
}

/** What the form means for the customer as it is now. */
export interface PlaceChangeView {
  isNew: boolean;
  /** The place that is corrected; none for a new one, or for the customer itself. */
  place: Place | undefined;
  /** What the fields show. */
  address: string;
  city: string;
  /** The position so far; it may count without being known here. */
  from: Point | null;
  hasPosition: boolean;
  /** From there to the new position, in whole metres. */
  distance: number | null;
  isTooCoarse: boolean;
  /** It can be said which hospital or clinic the place belongs to. */
  mayHaveCenter: boolean;
  hasCenter: boolean;
  /** For a rep: the server takes it without a manager. */
  isAtOnce: boolean;
  isEmpty: boolean;
  body: PlaceBody;
}

const inCenters = (kind: string | undefined) => kind === 'hospital' || kind === 'clinic';

/** The new text; empty when it says what is stored. */
const changed = (typed: string | null, stored: string) =>
  typed === null || typed.trim() === stored.trim() ? '' : typed.trim();

export function viewPlaceForm(customer: Customer, form: PlaceForm): PlaceChangeView {
  const { c, places, place_auto } = customer;
  const { chosen, fix, point } = form;
  const isNew = chosen === 'new';
  // one that was removed meanwhile is refused by the server: no other place takes what was meant for it
  const place = places?.find(({ id }) => id === chosen);

  const stored = {
    address: isNew ? '' : place?.address || c.address || '',
    city: (!isNew && place?.city) || c.city || '',
  };
  const address = form.address ?? stored.address;
  const city = form.city ?? stored.city;

  const isPlaced = place !== undefined && placeLocated(place);
  const from = isNew ? null : isPlaced ? pointOf(place) : ownPosition(c);
  const to = fix ?? point;

  const mayHaveCenter = isNew ? inCenters(form.kind) : inCenters(place?.kind) && !place?.center_id;
  const center = mayHaveCenter ? form.center : null;
  const changes = { address: changed(form.address, stored.address), city: changed(form.city, stored.city) };
  const saysMore = changes.address !== '' || changes.city !== '';

  return {
    isNew,
    place,
    address,
    city,
    from,
    hasPosition: isPlaced || from !== null,
    distance: from && to && Math.round(distanceM(from.lat, from.lng, to.lat, to.lng)),
    isTooCoarse: (fix?.accuracy ?? 0) > LEARN_MAX_ACC_M,
    mayHaveCenter,
    hasCenter: center !== null,
    isAtOnce: !!place_auto && (to ? !isPlaced && !from : center !== null && (isNew || !saysMore)),
    isEmpty: !to && !center && (isNew ? !address.trim() : !saysMore),
    body: {
      lat: to?.lat ?? null,
      lng: to?.lng ?? null,
      accuracy: fix?.accuracy ?? null,
      picked: !fix && point !== null,
      ...(isNew ? { address: center ? '' : address.trim(), city: center ? '' : city.trim() } : changes),
      note: form.note.trim(),
      place_id: isNew ? null : chosen,
      new_kind: isNew ? form.kind : null,
      new_tag: isNew ? form.name.trim() : '',
      center_id: center ? Number(splitRef(center.id)?.cid) : null,
    },
  };
}

const DOOR = 18;
const QUARTER = 13;

/** Where the map opens: as near as what is known allows; without any of it, the map knows best. */
export function mapStart(
  { c }: Customer,
  { fix, point }: PlaceForm,
  view: PlaceChangeView,
): MapView | undefined {
  const exact = point ?? view.from ?? fix;
  if (exact) return { lat: exact.lat, lng: exact.lng, zoom: DOOR };
  const near = (view.place && pointOf(view.place)) ?? pointOf(c);
  return near ? { ...near, zoom: QUARTER } : undefined;
}
