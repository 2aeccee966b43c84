export { DecideBar, type DecideBarProps } from './DecideBar';
export type { Decision, DecisionKind } from './Decision';
export { DecisionControls, type DecisionControlsProps } from './DecisionControls';
export { isDefine } from './isDefine';
export { type DecisionBar, type Look, useDecision } from './useDecision';
export { isNoting, type Note, type NoteMode, useNote } from './useNote';
