export { SheetToast } from './SheetToast';
export { type ShowToast, ToastProvider, useToast, useToastLift } from './ToastProvider';
export type { ToastAction } from './toasts';
