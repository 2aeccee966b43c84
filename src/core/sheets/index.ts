export { AboveKeyboard } from './AboveKeyboard';
export { Popover, type PopoverProps } from './Popover';
export { Sheet } from './Sheet';
export type { SheetProps } from './SheetProps';
export { useSheetShown } from './SheetShown';
export { isSheetOpen } from './sheetsOpen';
export { useBackCloses } from './useBackCloses';
export { type Opening, useOpening } from './useOpening';
export { type SheetFor, useSheetFor } from './useSheetFor';
