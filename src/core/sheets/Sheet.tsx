import { type ReactNode, useState } from 'react';
import { SheetWindow } from './SheetWindow';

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

/** From the bottom of a phone's window, in the middle of a wide one. */
export function Sheet(props: SheetProps) {
  // It is drawn a moment longer than it is open, to slide away.
  const [drawn, setDrawn] = useState(false);
  if (props.open && !drawn) setDrawn(true);
  return drawn && <SheetWindow {...props} setDrawn={setDrawn} />;
}
