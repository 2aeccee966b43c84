import { useState } from 'react';
import type { SheetProps } from './SheetProps';
import { SheetWindow } from './SheetWindow';

/** From the bottom of a phone's window, in the middle of a wide one. */
export function Sheet({ onGone, ...sheet }: SheetProps) {
  // It is drawn a moment longer than it is open, to slide away.
  const [drawn, setDrawn] = useState(false);
  if (sheet.open && !drawn) setDrawn(true);
  const gone = () => {
    setDrawn(false);
    onGone?.();
  };
  return drawn && <SheetWindow {...sheet} onGone={gone} />;
}
