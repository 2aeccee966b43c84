export { PlanningDecide } from './PlanningDecide';
export type { PlanningQueue, WaitingChange, WaitingSelection } from './PlanningQueue';
export { SelectionScreen } from './review/SelectionScreen';
