import type { PlanEntry } from '../PlanEntry';
import { canTickPlan } from '../plans/canTickPlan';

/** What can be done with an item of a plan now. */
export interface Offers {
  /** To another day or time, or to another kind of visit. */
  move: boolean;
  /** Out of the plan, or back into it. */
  cancel: boolean;
  /** A missed visit is planned again for another day. */
  redo: boolean;
  start: boolean;
  tick: boolean;
  /** The visit that fulfilled it can be looked at. */
  view: boolean;
}

type Judged = Pick<PlanEntry, 'date' | 'state' | 'kind' | 'customer' | 'of' | 'visit_id'>;

export function offersOf(item: Judged, today: string, isRep: boolean): Offers {
  const { date, state, customer, visit_id } = item;
  const isPast = date < today;
  const isPlanned = state === 'planned';
  return {
    move: !isPast && isPlanned,
    cancel: !isPast && (isPlanned || state === 'cancelled'),
    redo: isPast && state === 'missed' && !!customer,
    start: isPlanned && !!customer && isRep && date === today,
    tick: canTickPlan(item, today),
    view: state === 'done' && !!visit_id,
  };
}

export const isVisit = ({ kind }: Pick<PlanEntry, 'kind'>): boolean => kind === 'visit' || kind === 'double';
