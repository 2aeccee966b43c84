export { AutoActions } from './AutoActions';
export { AutoBlock } from './AutoBlock';
export { AutoState } from './AutoState';
export { isUnchecked } from './isUnchecked';
export { ModeBadge } from './ModeBadge';
export { RuleBadges } from './RuleBadges';
export type { AutoDecision, AutoDecisionRule } from './types';
