import { rows } from '@/core/reads';
import type { PlanEntry } from '../PlanEntry';
import type { PlanPayload } from './PlanPayload';

/** How often a day holds what somebody wants to add to it: the same customer, or else the same title. */
export const countLike = (
  plans: readonly PlanEntry[] | null | undefined,
  { kind, customer, title }: Pick<PlanPayload, 'kind' | 'customer' | 'title'>,
): number =>
  rows(plans).filter((plan) => {
    if (plan.kind !== kind || plan.state === 'cancelled') return false;
    return customer ? `${plan.ctype}:${plan.cid}` === customer : !title || plan.label === title;
  }).length;
