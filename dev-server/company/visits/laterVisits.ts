/*
 * Adds at most one visit for each working day from 25 to 15 days ago, oldest first, each to
 * another doctor in one city who has no rep. It needs people and customers to be there already.
 */
import { addDays, isoDay, isWorkday } from '@/core/format';
import type { Company } from '../company';
import { makeVisit } from './visits';

/** Some visits of `rep18`, who has no doctors of his own yet, to doctors whom nobody else sees. */
export function addLaterVisits({ people, customers, visits }: Company): void {
  const rep = people.find(({ username }) => username === 'rep18');
  const doctors = customers.filter(
    ({ type, city, reps }) => type === 'doctor' && city === 'کرج' && reps.length === 0,
  );
  if (!rep) return;
  // `ago` also picks the doctor, from index 25 down to 15; a day for which the list is too short
  // is skipped.
  for (let ago = 25; ago > 14; ago--) {
    const day = addDays(isoDay(), -ago);
    const doctor = doctors[ago];
    if (!doctor || !isWorkday(day)) continue;
    visits.push(
      makeVisit({
        id: (visits.at(-1)?.id ?? 4000) + 1,
        ctype: 'doctor',
        cid: doctor.id,
        rep_id: Number(rep.id),
        line: rep.line?.name ?? '',
        checkin: `${day}T10:30`,
        lat: doctor.lat,
        lng: doctor.lng,
        accuracy: 20,
        trust: 'device',
        summary: 'آشنایی با پزشک و معرفی محصولات.',
      }),
    );
  }
}
