import { useState } from 'react';
import { usePageInFront } from '@/core/pages';
import type { SheetProps } from './SheetProps';
import { SheetWindow } from './SheetWindow';

/**
 * From the bottom of a phone's window, in the middle of a wide one. It belongs to its page: it goes when another one
 * opens over that, and comes back with it. What was typed has to be kept outside of its children for that.
 */
export function Sheet({ title, onGone, ...sheet }: SheetProps) {
  // It is drawn a moment longer than it is open, to slide away.
  const [drawn, setDrawn] = useState(false);
  const isInFront = usePageInFront();
  if (sheet.open && !drawn) setDrawn(true);
  const gone = () => {
    setDrawn(false);
    onGone?.();
  };
  // a field's label: the star of a required one stays with the field. The server may leave a name out, or send a number
  const name = `${title ?? ''}`.replace(/ \*$/, '');
  return drawn && isInFront && <SheetWindow {...sheet} title={name} onGone={gone} />;
}
