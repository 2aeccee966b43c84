import type { CheckinMark, DoctorMark, PlaceMark, RouteStop } from '@/services/map';
import type { RepChoice } from '@/services/selects';

/** The answer of `GET /map`: a rep's field on one day. What is empty may be missing, or null. */
export interface DayMapData {
  /** None: the day of `data`. */
  day?: string | null;
  rep: { id: number | string; name: string };
  /** Whom the user may switch to; none for a rep. */
  reps?: readonly RepChoice[] | null;
  data: DayMapLayers;
}

export interface DayMapLayers {
  day: string;
  /** The rep's target doctors, as far as they have a position. */
  doctors?: readonly DoctorMark[] | null;
  route?: readonly RouteStop[] | null;
  /** Who set the day's order: null for nobody, "fixed" when only appointments do. */
  route_mode?: string | null;
  checkins?: readonly CheckinMark[] | null;
  pharmacies?: readonly PlaceMark[] | null;
  /** Hospitals, clinics, laboratories, distributors and others. */
  places?: readonly PlaceMark[] | null;
  /** The user may add to the plan of this day. */
  can_edit?: boolean | null;
  /** How many target doctors have no position, and how many of the day's visits. */
  doctors_unplaced?: number | null;
  route_unplaced?: number | null;
}
