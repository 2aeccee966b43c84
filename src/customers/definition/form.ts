import { type PickedCustomer, refOf, splitRef } from '@/services/customers';
import type { PlaceKind } from '../Place';
import type { NewCustomerBody } from './types';

/** What a rep's request says of the customer that it asks for. */
export interface DefineBlock {
  /** A pharmacy's kind or a doctor's specialty, in the rep's words. */
  kind?: string | null;
  name?: string | null;
  city?: string | null;
  address?: string | null;
  place_kind?: PlaceKind | null;
  center?: { id: number; title: string } | null;
}

export interface DefineRequest {
  id: number;
  /** Whoever asks gets the customer on the list. */
  rep_id?: number | null;
  define?: DefineBlock | null;
}

/** Every value as it is typed; a change of the type keeps them all. */
export interface NewCustomer {
  type: NewCustomerBody['ctype'];
  name: string;
  specialty: string;
  city: string;
  address: string;
  phone: string;
  placeKind: PlaceKind;
  placeName: string;
  /** Where the doctor works, if that is a known hospital or clinic. */
  center: PickedCustomer | null;
  target: boolean;
  reps: readonly number[];
}

const FROM_REQUEST = 'از متن درخواست؛ اگر درست نیست، پاک کنید یا دیگری را بگزینید';

/** What the form begins with: nothing, or what a request already says. */
export function newCustomer(request?: DefineRequest): NewCustomer {
  const { kind, name, city, address, place_kind, center } = request?.define ?? {};
  const isPharmacy = kind?.includes('داروخانه');
  return {
    type: isPharmacy ? 'pharmacy' : 'doctor',
    name: name?.replace(/^دکتر\s+/, '') ?? '',
    specialty: isPharmacy ? '' : (kind ?? ''),
    city: city ?? '',
    address: address ?? '',
    phone: '',
    placeKind: place_kind ?? 'office',
    placeName: '',
    center: center ? { id: refOf('center', center.id), label: center.title, sub: FROM_REQUEST } : null,
    target: true,
    reps: request?.rep_id ? [request.rep_id] : [],
  };
}

/** The centre counts only where the doctor works in one. */
export const chosenCenter = ({ type, placeKind, center }: NewCustomer): PickedCustomer | null =>
  type === 'doctor' && (placeKind === 'hospital' || placeKind === 'clinic') ? center : null;

/** A name needs two letters; every other rule is the server's. */
export const canSend = ({ name }: NewCustomer): boolean => name.trim().length >= 2;

export function bodyOf(customer: NewCustomer, request?: DefineRequest): NewCustomerBody {
  const { type, name, specialty, city, address, phone, placeKind, placeName, target, reps } = customer;
  const center = chosenCenter(customer);
  return {
    ctype: type,
    name: name.trim(),
    specialty: specialty.trim(),
    city: city.trim(),
    address: address.trim(),
    phone: phone.trim(),
    reps: [...reps],
    target,
    request_id: request?.id ?? 0,
    ...(type === 'doctor' && {
      place_kind: placeKind,
      place_tag: placeName.trim(),
      center_id: center ? Number(splitRef(center.id)?.cid) : 0,
    }),
  };
}
