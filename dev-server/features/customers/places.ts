import { z } from 'zod';
import { localStampSeconds } from '@/core/format';
import type { Customer as CustomerAnswer } from '@/customers/Customer';
import type { Place, PlaceBody, VisitPlaceBody } from '@/customers/places';
import type { Company } from '../../company/company';
import { type Customer, refOf } from '../../company/customers/customers';
import type { PlaceChange } from '../../company/customers/placeChanges';
import { isRep, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { findCustomer } from './findCustomer';

const id = z.number().int();
const lat = z.number().min(-90).max(90);
const lng = z.number().min(-180).max(180);

export const placeBody = z.strictObject({
  lat: lat.nullable(),
  lng: lng.nullable(),
  accuracy: z.number().nullable(),
  picked: z.boolean(),
  address: z.string().max(300),
  city: z.string().max(60),
  note: z.string().max(500),
  place_id: id.nullable(),
  new_kind: z.enum(['office', 'hospital', 'clinic', 'other']).nullable(),
  new_tag: z.string().max(80),
  center_id: id.nullable(),
}) satisfies z.ZodType<PlaceBody>;

export const visitPlaceBody = z.strictObject({
  visit_id: id,
  place_id: id.nullable(),
  lat: lat.optional(),
  lng: lng.optional(),
  picked: z.literal(true).optional(),
}) satisfies z.ZodType<VisitPlaceBody>;

const kindNames: Record<string, string> = {
  office: 'مطب',
  hospital: 'بیمارستان',
  clinic: 'درمانگاه و کلینیک',
  other: 'محل کار',
};

/** Where customers work: managers say so, reps ask, and a place without a position learns it from a rep. */
export const places: Feature = ({ call, company, undoable }) => {
  const path = '/customers/:ctype/:cid' as const;

  call(
    `POST ${path}/place`,
    { body: z.union([placeBody, visitPlaceBody]) },
    ({ params, body, ...viewer }) => {
      const customer = findCustomer(company, `${params.ctype}:${params.cid}`);
      const asked = 'visit_id' in body ? fromVisit(company, customer, viewer, body) : body;
      const place = customer.places.find((one) => one.id === asked.place_id);
      if (asked.place_id !== null && !place) throw new Refusal(404, 'این محل کار پیدا نشد.');
      if (asked.new_kind && customer.type !== 'doctor')
        throw new Refusal(422, 'محل کار تازه فقط برای پزشک ثبت می‌شود.');
      if ('accuracy' in asked && asked.accuracy && asked.accuracy > 100)
        throw new Refusal(422, 'دقت موقعیت کمتر از ۱۰۰ متر لازم است.');
      const visit_id = 'visit_id' in body ? body.visit_id : null;
      const change = newChange(company, customer, viewer, {
        ...asked,
        visit_id,
        old: oldOf(customer, place),
      });
      // a doctor's own position stands for an office without one, except where a visit has just shown better
      const standsIn = customer.geo === 'exact' && !(place && 'visit_id' in body);
      const learns =
        asked.lat !== null
          ? !!asked.new_kind || !(place?.located || standsIn)
          : asked.center_id !== null && (!!asked.new_kind || (!asked.address && !asked.city));
      if (isRep(viewer) && !(company.settings.placeAuto && learns)) {
        company.placeChanges.push(change);
        return { message: 'پیشنهاد شما برای مدیر فرستاده شد.' };
      }
      return atOnce(customer, change, 'مکان و نشانی ثبت شد.');
    },
  );

  call(`DELETE ${path}/places/:pid`, {}, ({ params, ...viewer }) => {
    const customer = findCustomer(company, `${params.ctype}:${params.cid}`);
    const place = customer.places.find((one) => String(one.id) === params.pid);
    if (!place) throw new Refusal(404, 'این محل کار پیدا نشد.');
    if (customer.places.length < 2) throw new Refusal(409, 'تنها محل کار مشتری برداشته نمی‌شود.');
    const old = oldOf(customer, place);
    const change = newChange(company, customer, viewer, { place_id: place.id, remove: true, old });
    if (!isRep(viewer)) return atOnce(customer, change, `«${place.label}» از محل‌های کار برداشته شد.`);
    const waits = company.placeChanges.some(
      (one) => one.status === 'open' && one.remove && one.place_id === place.id,
    );
    if (waits) throw new Refusal(409, 'درخواست برداشتن این محل پیش‌تر فرستاده شده است.');
    company.placeChanges.push(change);
    return { message: 'درخواست برداشتن محل کار برای مدیر فرستاده شد.' };
  });

  function atOnce(customer: Customer, change: PlaceChange, message: string) {
    const before = whereabouts(customer);
    change.status = 'approved';
    company.placeChanges.push(change);
    applyPlaceChange(company, change);
    const undo = undoable('تغییر مکان برگردانده شد.', () => {
      Object.assign(customer, before);
      company.placeChanges = company.placeChanges.filter((one) => one !== change);
    });
    return { message, undo };
  }
};

/** Where a customer is, as it was before a change. */
export const whereabouts = ({ places, lat, lng, geo, address, city }: Customer) =>
  structuredClone({ places, lat, lng, geo, address, city });

const oldOf = (customer: Customer, place: Place | undefined): PlaceChange['old'] =>
  place
    ? { place: { address: place.address, city: place.city, geo: place.geo } }
    : { customer: { address: customer.address, city: customer.city, geo: customer.geo } };

function newChange(
  company: Company,
  customer: Customer,
  viewer: Viewer,
  of: Partial<PlaceChange>,
): PlaceChange {
  return {
    id: (company.placeChanges.at(-1)?.id ?? 0) + 1,
    ctype: customer.type,
    cid: customer.id,
    person_id: Number(viewer.person.id),
    created_at: localStampSeconds(Date.now()),
    status: 'open',
    remove: of.remove ?? false,
    place_id: of.place_id ?? null,
    new_kind: of.new_kind ?? null,
    new_tag: of.new_tag || null,
    center_id: of.center_id ?? null,
    lat: of.lat ?? null,
    lng: of.lng ?? null,
    accuracy: of.accuracy ?? null,
    picked: of.picked ?? false,
    address: of.address ?? '',
    city: of.city ?? '',
    note: of.note ?? '',
    old: of.old,
    visit_id: of.visit_id ?? null,
  };
}

/** The position that the phone had in a visit of the viewer, or the point to which the pin was moved. */
function fromVisit(company: Company, customer: Customer, viewer: Viewer, body: VisitPlaceBody): PlaceBody {
  const visit = company.visits.find(({ id }) => id === body.visit_id);
  if (!visit || `${visit.ctype}:${visit.cid}` !== refOf(customer))
    throw new Refusal(404, 'این ویزیت پیدا نشد.');
  if (isRep(viewer) && String(visit.rep_id) !== viewer.person.id)
    throw new Refusal(403, 'این ویزیت برای مدرپ دیگری است.');
  return {
    lat: body.lat ?? visit.lat,
    lng: body.lng ?? visit.lng,
    accuracy: null,
    picked: body.picked ?? false,
    address: '',
    city: '',
    note: '',
    place_id: body.place_id,
    new_kind: null,
    new_tag: '',
    center_id: null,
  };
}

/** Puts an approved change into effect. */
export function applyPlaceChange({ customers }: Company, change: PlaceChange): void {
  const customer = customers.find((one) => one.type === change.ctype && one.id === change.cid);
  if (!customer) return;
  if (change.remove) {
    customer.places = customer.places.filter(({ id }) => id !== change.place_id);
    return;
  }
  const center = customers.find(({ type, id }) => type === 'center' && id === change.center_id);
  const at = change.lat === null ? center?.places[0] : change;
  const position = at?.lat ? { lat: at.lat, lng: at.lng, geo: 'exact', located: true } : {};
  const words = {
    ...(change.address && { address: change.address }),
    ...(change.city && { city: change.city }),
    ...(center && { center_id: center.id }),
  };
  const place = customer.places.find(({ id }) => id === change.place_id);
  if (place) Object.assign(place, position, words);
  else if (change.new_kind)
    customer.places.push({
      id: Math.max(...customers.flatMap((one) => one.places.map(({ id }) => id))) + 1,
      kind: change.new_kind,
      label: change.new_tag ?? center?.name ?? kindNames[change.new_kind] ?? 'محل کار',
      tag: change.new_tag,
      located: false,
      address: center?.address ?? '',
      city: center?.city ?? customer.city,
      center_id: null,
      ...position,
      ...words,
    });
  else Object.assign(customer, { ...position, ...words });
}

/** A customer's places, what was changed of them, and what the viewer may change. */
export function placesOf(company: Company, customer: Customer, viewer: Viewer): Partial<CustomerAnswer> {
  const rep = isRep(viewer);
  const of = <Row extends { ctype: string; cid: number }>({ ctype, cid }: Row) =>
    ctype === customer.type && cid === customer.id;
  const changes = company.placeChanges.filter(of);
  const open = changes.filter((one) => one.status === 'open' && String(one.person_id) === viewer.person.id);
  const labels = new Map(customer.places.map(({ id, label }) => [id, label]));
  const visits = company.visits.filter(of);
  return {
    places: customer.places.map((place) => ({
      ...place,
      visits: visits.filter(({ place_id }) => place_id === place.id).length,
    })),
    place_direct: !rep,
    place_auto: company.settings.placeAuto,
    places_open: open.map((change) => {
      const label = labels.get(change.place_id ?? 0);
      return { ...change, label: change.remove ? `برداشتن «${label}»` : label };
    }),
    place_log: changes.reverse().map(({ person_id, ...change }) => ({
      ...change,
      by: company.people.find((one) => one.id === String(person_id))?.name,
    })),
  };
}
