export { PLAN_PATHS } from './paths';
export { type AskReason, withReason } from './withReason';
