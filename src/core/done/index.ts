export type { DoneReply } from './DoneReply';
export { useDoneToast } from './useDoneToast';
export { useFailToast } from './useFailToast';
export { type Traces, useSafeRetry } from './useSafeRetry';
