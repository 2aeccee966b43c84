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
 * When a decided card leaves, the next one slides under the thumb. For a moment the cards then take no touch, or a double
 * tap would decide both.
 */
export function SteadyCards({ list, keys, children }: SteadyCardsProps) {
  const [isMoving, setMoving] = useState(false);
  const now = keys.join('\n');
  const before = useRef({ list, now });

  useEffect(() => {
    const last = before.current;
    before.current = { list, now };
    const left = new Set(now.split('\n'));
    if (last.list !== list || last.now.split('\n').every((key) => left.has(key))) return;
    setMoving(true);
    const timer = setTimeout(() => setMoving(false), MOMENT_MS);
    return () => {
      clearTimeout(timer);
      setMoving(false);
    };
  }, [list, now]);

  return <MovingContext value={isMoving}>{children}</MovingContext>;
}

/** One of the cards. */
export function Steady({ children }: { children: ReactNode }) {
  return <View style={{ pointerEvents: use(MovingContext) ? 'none' : 'auto' }}>{children}</View>;
}
