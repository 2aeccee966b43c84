/** A row of the answer of `GET /near`: a doctor nearby who should be visited again. */
export interface NearDoctor {
  id: number;
  name: string;
  rank?: string | null;
  /** "city" and "pharmacy": only about there. */
  geo?: string | null;
  /** Metres from the point that was asked about. */
  dist: number;
  /** When the office is open on that day, written out. */
  hours?: string | null;
  /** The doctor has no office on that day. */
  closed?: boolean | null;
  lat: number;
  lng: number;
}
