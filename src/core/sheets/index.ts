export { AboveKeyboard } from './AboveKeyboard';
export { Popover, type PopoverProps } from './Popover';
export { Sheet, type SheetProps } from './Sheet';
export { useSheetShown } from './SheetShown';
export { useBackCloses } from './useBackCloses';
