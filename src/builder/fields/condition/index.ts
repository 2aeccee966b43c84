export { ConditionEditor } from './ConditionEditor';
