import { fetchOnce, rows } from '@/core/reads';
import type { CalendarData } from '../CalendarData';
import type { PlanEntry } from '../PlanEntry';

/** A calendar read so lately needs no second look, */
const FRESH_MS = 15_000;
/** and on one bar, nobody waits longer for one. */
const LOOK_MS = 5000;

const isCancelled = ({ state }: PlanEntry) => state === 'cancelled';

/** Whether somebody else has taken an item out of the plan since it was drawn, or put it back. */
export async function isSwitched(drawn: PlanEntry, rep: string | null): Promise<boolean> {
  const late = new Promise<undefined>((done) => {
    setTimeout(done, LOOK_MS);
  });
  const read = fetchOnce<CalendarData>('/calendar', { d: drawn.date, rep }, FRESH_MS);
  const day = await Promise.race([read, late]).catch(() => undefined);
  const now = rows(day?.plans).find(({ id }) => id === drawn.id);
  return !!now && isCancelled(now) !== isCancelled(drawn);
}
