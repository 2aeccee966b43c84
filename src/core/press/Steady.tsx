import { createContext, type ReactNode, use, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

/** As long as the second tap of a double tap can take. */
const MOMENT_MS = 500;

const MovingContext = createContext(false);

interface SteadyCardsProps {
  /** Which list shows, and the keys of its lines. */
  list: string;
  keys: readonly string[];
  children: ReactNode;
}

/**
 * When a card is decided or taken away, or another one comes above it, the next one slides under the thumb. For a moment
 * the cards then take no touch, or a double tap would mean both.
 */
export function SteadyCards({ list, keys, children }: SteadyCardsProps) {
  const [isMoving, setMoving] = useState(false);
  const now = keys.join('\n');
  const before = useRef({ list, now });

  useEffect(() => {
    const last = before.current;
    before.current = { list, now };
    const [keysBefore, keysNow] = [last.now, now].map((text) => (text ? text.split('\n') : []));
    if (last.list !== list || keysBefore?.every((key, at) => keysNow?.[at] === key)) return;
    setMoving(true);
    const timer = setTimeout(() => setMoving(false), MOMENT_MS);
    return () => {
      clearTimeout(timer);
      setMoving(false);
    };
  }, [list, now]);

  return <MovingContext value={isMoving}>{children}</MovingContext>;
}

/** One of the cards, or all of them. */
export function Steady({ children, gap }: { children: ReactNode; gap?: number }) {
  return <View style={[{ gap }, use(MovingContext) && { pointerEvents: 'none' }]}>{children}</View>;
}
