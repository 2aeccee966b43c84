import type { PlanEntry } from '@/day/PlanEntry';

const MOST = 4;
const CLOSED: readonly string[] = ['done', 'cancelled', 'missed'];

/** What is still open stands for the whole day; once nothing is, its first items do. */
export function shownPlans(
  plans: readonly PlanEntry[],
  made: ReadonlyMap<PlanEntry['id'], unknown>,
): readonly PlanEntry[] {
  const open = plans.filter(({ id, state }) => !CLOSED.includes(state) && made.get(id) !== 'stored');
  return (open.length > 0 ? open : plans).slice(0, MOST);
}
