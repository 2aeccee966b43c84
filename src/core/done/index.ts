export type { DoneReply } from './DoneReply';
export { useCertain } from './useCertain';
export { useDoneToast } from './useDoneToast';
export { useFailToast } from './useFailToast';
export { isUnsure, type Traces, useSafeRetry } from './useSafeRetry';
export { useSheetSave } from './useSheetSave';
