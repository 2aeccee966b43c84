export { ACTIVITY_PATHS, DECISION_PATHS, PLAN_PATHS, RECORD_PATHS } from './paths';
export { type AskReason, withReason } from './withReason';
