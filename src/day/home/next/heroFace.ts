import type { PlanCustomer, PlanEntry } from '@/day/PlanEntry';
import type { HomeEvent } from '../RepHome';

/** What stands at the top of the home: the next visit, or why there is none. */
export type HeroFace =
  | { kind: 'next'; item: PlanEntry; customer: PlanCustomer }
  | { kind: 'holiday'; holiday: string }
  | { kind: 'events'; events: readonly HomeEvent[] }
  | { kind: 'finished' }
  | { kind: 'empty' };

interface Day {
  plans: readonly PlanEntry[];
  events: readonly HomeEvent[];
  holiday: string | null | undefined;
  /** Items whose visit was made, while the server doesn't know yet. */
  made: ReadonlyMap<PlanEntry['id'], unknown>;
}

export function heroFace({ plans, events, holiday, made }: Day): HeroFace {
  for (const item of plans) {
    const { id, state, kind, customer } = item;
    if (state === 'planned' && kind !== 'leave' && customer && !made.has(id))
      return { kind: 'next', item, customer };
  }
  if (plans.length > 0) return { kind: 'finished' };
  if (holiday) return { kind: 'holiday', holiday };
  return events.length > 0 ? { kind: 'events', events } : { kind: 'empty' };
}
