/** A place where a customer works. */
export interface Place {
  id: number;
  kind: PlaceKind | string;
  /** May be missing on the place of a visit. */
  label?: string | null;
  /** A name that a user gave it. */
  tag?: string | null;
  /** It has a position that counts. */
  located?: boolean | null;
  lat?: number | null;
  lng?: number | null;
  /** Where the position came from; "city" is a guess. */
  geo?: string | null;
  address?: string | null;
  city?: string | null;
  /** Visits made there. */
  visits?: number | null;
  /** The customer of the type "center" that it belongs to. */
  center_id?: number | null;
}

export type PlaceKind = 'office' | 'hospital' | 'clinic' | 'other';

/** A change of the viewer's that waits for a manager. */
export interface PlaceRequest {
  id: number;
  /** It asks to remove the place. */
  remove?: boolean | null;
  place_id?: number | null;
  label?: string | null;
  new_kind?: string | null;
  new_tag?: string | null;
  /** Not null when a position is proposed. */
  lat?: number | null;
  address?: string | null;
  city?: string | null;
  created_at: string;
}

/** A change of a customer's places or address, as the history shows it. */
export interface PlaceLogRow {
  id: number;
  created_at: string;
  by?: string | null;
  status: 'open' | 'approved' | 'rejected' | string;
  remove?: boolean | null;
  new_kind?: string | null;
  new_tag?: string | null;
  lat?: number | null;
  address?: string | null;
  city?: string | null;
  note?: string | null;
  /** What stood there before: of the place, or of the customer itself. */
  old?: { place?: OldPlace | null; customer?: OldPlace | null } | null;
}

export interface OldPlace {
  address?: string | null;
  city?: string | null;
  geo?: string | null;
}

/** Changes a place, or adds one, from the customer's page. */
export interface PlaceBody {
  lat: number | null;
  lng: number | null;
  /** Of a position that the phone took, in metres. */
  accuracy: number | null;
  /** The point was chosen on the map. */
  picked: boolean;
  /** Empty when it stays as it is. */
  address: string;
  city: string;
  note: string;
  place_id: number | null;
  /** Of a new place. */
  new_kind: PlaceKind | null;
  new_tag: string;
  center_id: number | null;
}

/** Gives a place the position that the phone had during a visit, or the point to which it was moved. */
export interface VisitPlaceBody {
  visit_id: number;
  place_id: number | null;
  lat?: number;
  lng?: number;
  picked?: true;
}
