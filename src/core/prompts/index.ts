export { type Confirm, ConfirmProvider, useConfirm } from './ConfirmProvider';
export { useReasonPrompt } from './useReasonPrompt';
