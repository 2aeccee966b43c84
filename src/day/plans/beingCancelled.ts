import { shared } from '@/core/shared';
import type { PlanEntry } from '../PlanEntry';

/** The home, too, offers the visits of items that are being cancelled in the calendar. */
const ids = shared<readonly string[]>([]);

/** An item is being taken out of the plan. Gives the function that says that it no longer is. */
export function beginCancel(id: PlanEntry['id']): () => void {
  const mine = String(id);
  ids.set([...ids.now(), mine]);
  return () => ids.set(ids.now().filter((one) => one !== mine));
}

/** Nothing is sent while the user is asked for a reason, and he may have gone on with the question open. */
export async function whileAsked<Answer>(id: PlanEntry['id'], ask: () => Promise<Answer>): Promise<Answer> {
  const before = ids.now();
  ids.set(before.filter((one) => one !== String(id)));
  const answer = await ask();
  if (before.includes(String(id))) beginCancel(id);
  return answer;
}

/** Whether an item is being taken out of the plan, on whatever page: its visit isn't begun meanwhile. */
export const useBeingCancelled = (id: PlanEntry['id']): boolean => ids.useNow().includes(String(id));
