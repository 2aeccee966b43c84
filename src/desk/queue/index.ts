export type * from './ApprovalsQueue';
export { ApprovalsScreen } from './ApprovalsScreen';
