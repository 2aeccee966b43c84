import { TextLink } from '@/core/controls';
import { fa } from '@/core/format';

/** Rows of a list that is cut. */
export const SHOWN = 5;

interface MoreToggleProps {
  /** Rows of the whole list. */
  n: number;
  open: boolean;
  toggle: () => void;
}

/** Shows the rest of a cut list, and hides it again. */
export function MoreToggle({ n, open, toggle }: MoreToggleProps) {
  if (n <= SHOWN) return null;
  return <TextLink label={open ? 'بستن' : `همه (${fa(n)})`} onPress={toggle} />;
}
