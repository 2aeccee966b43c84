import type { PlanEntry } from '../PlanEntry';

const TICKED = ['office', 'meeting'];

/** Whether an item is marked as done in the plan itself. A visit is done by recording it. */
export function canTickPlan(
  { of, kind, state, date }: Pick<PlanEntry, 'of' | 'kind' | 'state' | 'date'>,
  today: string,
): boolean {
  const isTicked = of ? !!of.tick : TICKED.includes(kind);
  return isTicked && (state === 'missed' || (state === 'planned' && date <= today));
}
