import type { ReactNode } from 'react';

export interface SheetProps {
  open: boolean;
  /** Every way of closing calls this; the sheet never closes itself. A form hands in what `useCloseGuard` gives. */
  onClose: () => void;
  /** It has slid away. */
  onGone?: () => void;
  title: string;
  /** Stays in view under the body. */
  footer?: ReactNode;
  /** It asks something: toasts stand above it and cover nothing of that. */
  question?: boolean;
  /** Covers the whole window; its body doesn't scroll. */
  full?: boolean;
  /** Off for a body that scrolls by itself. A body that doesn't scroll gets the sheet's whole width and height. */
  scroll?: boolean;
  children?: ReactNode;
}
