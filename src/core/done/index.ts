export type { DoneReply } from './DoneReply';
export { useDoneToast } from './useDoneToast';
export { type Traces, useSafeRetry } from './useSafeRetry';
