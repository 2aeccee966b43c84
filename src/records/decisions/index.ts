export { DecideBar, type DecideBarProps } from './DecideBar';
export type { Decision, DecisionKind } from './Decision';
export { DecisionControls, type DecisionControlsProps } from './DecisionControls';
export { isDefine } from './isDefine';
export { ItemOver, NoteLeft } from './NoteLeft';
export { type DecisionBar, type Look, useDecision } from './useDecision';
export { type Note, type NoteMode, useNote, useNoted } from './useNote';
