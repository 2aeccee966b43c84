import { tight } from '@/services/customers';
import type { PlaceBody, PlaceLogRow } from '../Place';

/** A degree's fifth decimal is a metre, and all that a server may keep. */
const isSpot = (one: number, two: number | null | undefined) =>
  two != null && Math.abs(one - Number(two)) < 0.00002;

/** The history holds this very change. What it leaves as it was may stand there too. */
export function isLogged(row: PlaceLogRow, body: PlaceBody): boolean {
  const { lat, address, city, note, new_kind, new_tag, center_id } = body;
  return (
    !row.remove &&
    (row.new_kind || null) === new_kind &&
    // where a centre is known, the place is too
    (lat === null ? row.lat == null || center_id !== null : isSpot(lat, row.lat)) &&
    tight(row.note) === tight(note) &&
    [
      [address, row.address],
      [city, row.city],
      [new_tag, row.new_tag],
    ].every(([sent, stored]) => !sent || tight(sent) === tight(stored))
  );
}
