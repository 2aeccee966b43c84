export { SheetToast } from './SheetToast';
export { type ShowToast, ToastProvider, useLastWord, useToast, useToastLift } from './ToastProvider';
export type { ToastAction } from './toasts';
