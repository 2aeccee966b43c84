export type * from '../CalendarData';
export type * from '../PlanEntry';
export { canTickPlan } from './canTickPlan';
export { jday } from './jday';
export { LOCKED_NOTE } from './lockedNote';
export { coverageLevel, MONTH_STATUS, monthStatus, planNoun, planTitle } from './monthPlan';
export type { BulkPayload, PlanPayload } from './PlanPayload';
export { PER_DAY, type PlanKindChange, type PlanMove, type PlanOps, usePlanOps } from './usePlanOps';
export { weekStarted } from './weekStarted';
