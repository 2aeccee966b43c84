import type { CustomerRef } from '@/services/customers/reference';
import type { RouteStop } from './route';
import type { MapView, Point } from './types';

/** What the map draws of a customer. The server may leave out anything but the position. */
export interface CustomerMark extends Point {
  id: number;
  name: string;
  /** "city" and "pharmacy": only about there. */
  geo?: string | null;
}

export interface DoctorMark extends CustomerMark {
  badge?: string | null;
  rank?: string | null;
  specialty_fa?: string | null;
  /** How the next visit stands: "overdue", "soon" or "ok". */
  due?: string | null;
}

export interface PlaceMark extends CustomerMark {
  ctype?: string | null;
  /** "pharmacy", "hospital", "clinic", "lab", "distributor" or "fda". */
  kind?: string | null;
}

export interface CheckinMark extends CustomerMark {
  /** "HH:MM". */
  time?: string | null;
}

/** What to bring into view; a new `nonce`, the time in ms, asks for the same again. */
export interface MapFocus extends MapView {
  nonce: number;
  /** Whom to bring forward. */
  doctor?: number;
}

/** What the map of a day shows, and how. */
export interface DayLayers {
  doctors: readonly DoctorMark[];
  route: readonly RouteStop[];
  checkins: readonly CheckinMark[];
  pharmacies: readonly PlaceMark[];
  places: readonly PlaceMark[];
  showDoctors: boolean;
  /** Of the doctors only those who are late or nearly due. */
  overdueOnly: boolean;
  showRoute: boolean;
  showPharmacies: boolean;
  showPlaces: boolean;
  /** Customers can be added to the day's plan. */
  canEdit: boolean;
  /** Who are being added to it just now. */
  adding: readonly CustomerRef[];
  /** Names the plan that shows. With another one the view moves to it. */
  fitKey: string;
  /** Grows with each wish to see everything. */
  fitAll: number;
  focus: MapFocus | null;
  /** Where the user is. */
  me: Point | null;
}

/** What the page of a day's map asks of the app. */
export type DayMapCall =
  | { call: 'add'; customer: CustomerRef; fitKey: string }
  | { call: 'open'; customer: CustomerRef }
  | ({ call: 'navigate'; label: string } & Point)
  | ({ call: 'center' } & Point);
