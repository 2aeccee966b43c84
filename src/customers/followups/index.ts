export { DoneButton, type DoneButtonProps } from './DoneButton';
export { FollowupRow, type FollowupRowProps } from './FollowupRow';
export { FollowupSheet, type FollowupSheetProps } from './FollowupSheet';
export { Lateness } from './Lateness';
export type * from './types';
export { useFollowupDone } from './useFollowupDone';
