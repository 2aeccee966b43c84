import type { Verbs } from '@/core/client';
import { isoDay, isoToDate } from '@/core/format';
import { refOf } from '@/services/customers/reference';
import type { VisitRow } from '@/services/visits';
import { checkinIso, type VisitFormState, visitStart } from '@/visits/state';
import type { VisitReply } from './types';

/** The clocks of phone and server may differ a little, and a visit that is sent at once begins by the server's. */
const APART_MS = 10 * 60_000;

/**
 * A visit that was posted without a client id, and whose answer was lost: when the server has it, it stands among the
 * rep's own, with the same customer and time. Nothing when it isn't there.
 */
export async function arrivedBefore(
  s: VisitFormState,
  savedAt: number,
  server: Pick<Verbs, 'get'>,
): Promise<VisitReply | undefined> {
  const typed = checkinIso(s);
  const begun = typed
    ? isoToDate(typed)
    : visitStart(s, s.offline ? isoToDate(s.offline.recordedAt) : savedAt);
  const day = isoDay(begun);
  const { rows } = await server.get<{ rows?: (Partial<VisitRow> | null)[] | null }>('/visits', {
    from: day,
    to: day,
  });
  for (const row of rows ?? []) {
    const { id, checkin } = row ?? {};
    if (!id || !checkin || Math.abs(isoToDate(checkin).getTime() - begun.getTime()) > APART_MS) continue;
    const { v } = await server.get<{ v: { ctype: string; cid: number } }>(`/visits/${id}`);
    if (refOf(v.ctype, v.cid) === s.customer?.id)
      return { id, message: 'این ویزیت پیش‌تر ثبت شده بود.', duplicate: true };
  }
}
