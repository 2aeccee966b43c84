export type { DoneReply } from './DoneReply';
export { useDoneToast } from './useDoneToast';
