export {
  type ConditionDraft,
  type ConditionLine,
  type DraftTest,
  fromDraft,
  type GroupMode,
  NO_TEST,
  toDraft,
} from './ConditionDraft';
export { condProblem } from './condProblem';
export { condText, type ListLabel, valueText } from './condText';
export { type KnowsItem, knownItems } from './knownItems';
export { opsFor, opWord, takesValue } from './ops';
export { condTargets, dependents, names, stripField } from './references';
