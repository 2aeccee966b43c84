import type { ReactNode } from 'react';

export interface SheetProps {
  open: boolean;
  /** Every way of closing calls this; the sheet never closes itself. */
  onClose: () => void;
  title: string;
  /** Stays in view under the body. */
  footer?: ReactNode;
  /** Covers the whole window; its body doesn't scroll. */
  full?: boolean;
  /** Off for a body that scrolls by itself. A body that doesn't scroll gets the sheet's whole width and height. */
  scroll?: boolean;
  children?: ReactNode;
}
