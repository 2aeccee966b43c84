import { type LocationProof, lastKnownProof } from '@/core/location';
import type { VisitProof } from '@/visits/sending';
import { arrivalFor, isLive, lateDay, type VisitFormState } from '@/visits/state';
import { FRESH_MS, isNear, positionOf } from '../checkin/arrival';
import type { Surroundings } from '../controller/surroundings';
import { fixToSave, placeOf } from '../place/places';

type Known = Pick<Surroundings, 'data' | 'proof' | 'liveMin'>;

/** The watched position while it is fresh, else the better one of it and the phone's last one. */
async function positionNow(s: VisitFormState, { data, proof }: Known): Promise<LocationProof | null> {
  if (proof && Date.now() - proof.at <= FRESH_MS) return proof;
  return fixToSave(proof, await lastKnownProof(FRESH_MS), (fix) => isNear(data, s, fix) === true);
}

/** What shows that the rep was there: the arrival, else where the phone is now. */
async function whereabouts(s: VisitFormState, known: Known): Promise<Pick<VisitProof, 'where' | 'fixAt'>> {
  const arrival = lateDay(s) ? null : arrivalFor(s);
  if (arrival) return { where: positionOf(arrival), fixAt: arrival.at };
  const isThere = s.vtype === 'in_person' && isLive(s, known.liveMin);
  const fix = isThere ? await positionNow(s, known) : null;
  return { where: fix && positionOf(fix), fixAt: null };
}

/** Position and place of a visit as it is saved. One that waited on the phone keeps its own. */
export async function visitProof(s: VisitFormState, known: Known): Promise<VisitProof> {
  const { where, fixAt } = s.offline ?? (await whereabouts(s, known));
  const places = known.data?.places ?? [];
  const kept = s.offline?.placeId;
  // the server would refuse one that the customer has left meanwhile again and again
  const isGone = places.length > 0 && kept != null && !places.some(({ id }) => String(id) === String(kept));
  if (kept !== undefined && !isGone) return { where, fixAt, placeId: kept };
  const place = s.vtype === 'in_person' ? placeOf(places, s.placeId, where) : null;
  return { where, fixAt, placeId: place?.id ?? null };
}
