export type { AutoRule, AutoRulesData, RuleScope } from './AutoRule';
export { AutoRulesScreen } from './AutoRulesScreen';
export { PreviewCard } from './PreviewCard';
export { RuleGroups, RuleRows } from './RuleRows';
