export { DecideBar, type DecideBarProps } from './DecideBar';
export type { Decision, DecisionKind } from './Decision';
export { isDefine } from './isDefine';
