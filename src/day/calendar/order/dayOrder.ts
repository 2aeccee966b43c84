import type { PlanEntry } from '@/day/PlanEntry';

/** A day's items as the rep has arranged them: what is gone is left out, and what has come since stands last. */
export function arranged(ids: readonly number[], plans: readonly PlanEntry[]): PlanEntry[] {
  const left = new Map(plans.filter(({ state }) => state !== 'cancelled').map((item) => [item.id, item]));
  const kept = ids.flatMap((id) => {
    const item = left.get(id);
    left.delete(id);
    return item ? [item] : [];
  });
  return [...kept, ...left.values()];
}

const LAST = 24 * 60;

/** When an item wants to be done, in minutes: at its time, or once the office opens. */
function startOf({ time, hours }: PlanEntry): number {
  if (time) return Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
  return hours ? hours[0] : LAST;
}

export const byHours = (items: readonly PlanEntry[]): PlanEntry[] =>
  [...items].sort((one, two) => startOf(one) - startOf(two));

/** The items with the one at a place moved one up. */
export const movedUp = (items: readonly PlanEntry[], at: number): PlanEntry[] => {
  const [before, item] = items.slice(at - 1, at + 1);
  return before && item ? [...items.slice(0, at - 1), item, before, ...items.slice(at + 1)] : [...items];
};
