import { rows } from '@/core/reads';
import type { MadeVisit } from '@/visits/drafts';
import type { HomeDay } from '../RepHome';

export interface DayWithMade extends HomeDay {
  /** Visits on their way: the manager would be told of a day without them. */
  waiting: number;
  /** Whose visits the server has refused. */
  refused: string[];
}

/** The day with the visits that the home doesn't know yet. `items` are the planned ones that they fulfil. */
export function dayWithMade(
  day: HomeDay,
  visits: readonly MadeVisit[],
  items: ReadonlyMap<number | string, MadeVisit['state']>,
): DayWithMade {
  const made = visits.filter(({ state }) => state !== 'refused');
  const fulfilled = new Set([...items].flatMap(([id, state]) => (state === 'refused' ? [] : String(id))));
  const all = rows(day.open);
  const open = all.filter(({ id }) => !fulfilled.has(String(id)));
  return {
    ...day,
    open,
    done: day.done + all.length - open.length,
    visits: day.visits + made.length,
    waiting: made.filter(({ state }) => state !== 'stored').length,
    refused: visits.flatMap(({ state, label }) => (state === 'refused' ? (label ?? []) : [])),
  };
}
