import { useState } from 'react';
import { usePageInFront } from '@/core/pages';
import type { SheetProps } from './SheetProps';
import { SheetWindow } from './SheetWindow';

/**
 * From the bottom of a phone's window, in the middle of a wide one. It belongs to its page: it goes when another one
 * opens over that, and comes back with it. What was typed has to be kept outside of its children for that.
 */
export function Sheet({ onGone, ...sheet }: SheetProps) {
  // It is drawn a moment longer than it is open, to slide away.
  const [drawn, setDrawn] = useState(false);
  const isInFront = usePageInFront();
  if (sheet.open && !drawn) setDrawn(true);
  const gone = () => {
    setDrawn(false);
    onGone?.();
  };
  return drawn && isInFront && <SheetWindow {...sheet} onGone={gone} />;
}
