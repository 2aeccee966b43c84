/*
 * Turns a proposed change of a customer's place into the entry a manager judges, with the stored
 * place beside it. It gathers the customer, the place, the centre and the visit that the change
 * refers to, and measures how far the new point lies from the current one and from the city's
 * middle. The result is a list of one entry, or an empty list when the customer no longer exists,
 * so that it can be flattened into a queue.
 */
import { distanceM } from '@/core/location/proof';
import type { WaitingPlace } from '@/desk/queue/ApprovalsQueue';
import type { Company } from '../../company/company';
import { titleOf } from '../../company/customers/customers';
import type { PlaceChange } from '../../company/customers/placeChanges';
import { cities } from '../../company/people/names';
import { personName } from '../records/event';

/** Further from the city's middle than this, a point is worth a second look. */
const FAR_M = 30_000;

/** A place that a rep proposes, beside what is on record. */
export function waitingPlace(company: Company, change: PlaceChange): WaitingPlace[] {
  const { id, ctype, cid, person_id, created_at, remove, new_kind, lat, lng, address, city, note } = change;
  const { accuracy, picked, visit_id } = change;
  const customer = company.customers.find((one) => one.type === ctype && one.id === cid);
  if (!customer) return [];
  const place = customer.places.find((one) => one.id === change.place_id);
  const center = company.customers.find((one) => one.type === 'center' && one.id === change.center_id);
  // What the proposal is compared with: the place it names, if found; nothing for a new kind of
  // place; otherwise the customer's own address and point.
  const current = place ?? (new_kind ? null : customer);
  const visit = company.visits.find((one) => one.id === visit_id);
  // A city that isn't in the list leaves both undefined, so the distance is left out and no check
  // is raised.
  const [midLat, midLng] = cities.find(({ name }) => name === customer.city)?.at ?? [];
  // A change without coordinates gets no distance either. Rounded to metres, 30000 passes without
  // a note and 30001 gets one.
  const far =
    midLat && midLng && lat !== null && lng !== null
      ? Math.round(distanceM(lat, lng, midLat, midLng))
      : undefined;
  // Without a known place this is empty; the test on place also keeps visits that have no place_id
  // from matching.
  const there = company.visits.filter(({ place_id }) => place && place_id === place.id);
  // moved_m appears only when both the old and the new point are known. remove_info is added for
  // removals alone: it tells how many visits were made there, the checkin of the last one in
  // stored order, and the labels of the customer's other places, skipping those without a label.
  return [
    {
      id,
      ctype,
      cid,
      created_at,
      remove,
      new_kind,
      lat,
      lng,
      accuracy,
      picked,
      address,
      city,
      note,
      rep_id: person_id,
      rep: { name: personName(company, String(person_id)) },
      customer: { title: titleOf(customer) },
      place: place ? { label: place.label ?? '' } : null,
      target_address: place?.address ?? null,
      center: center ? { title: titleOf(center) } : null,
      current: current && {
        geo: current.geo,
        lat: current.lat,
        address: current.address,
        city: current.city,
      },
      ...(current?.lat &&
        current.lng &&
        lat !== null &&
        lng !== null && { moved_m: Math.round(distanceM(lat, lng, current.lat, current.lng)) }),
      visit: visit ? { id: visit.id, fix_at: visit.fix_at, checkin: visit.checkin } : null,
      from_centre_m: far,
      checks: far && far > FAR_M ? [{ text: `این نقطه بیرون از ${customer.city} است.` }] : [],
      ...(remove && {
        remove_info: {
          visits: there.length,
          last_visit: there.at(-1)?.checkin,
          others: customer.places.flatMap((one) => (one === place ? [] : (one.label ?? []))),
        },
      }),
    },
  ];
}
