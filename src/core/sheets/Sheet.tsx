import { useState } from 'react';
import type { SheetProps } from './SheetProps';
import { SheetWindow } from './SheetWindow';

/** From the bottom of a phone's window, in the middle of a wide one. */
export function Sheet(props: SheetProps) {
  // It is drawn a moment longer than it is open, to slide away.
  const [drawn, setDrawn] = useState(false);
  if (props.open && !drawn) setDrawn(true);
  return drawn && <SheetWindow {...props} setDrawn={setDrawn} />;
}
