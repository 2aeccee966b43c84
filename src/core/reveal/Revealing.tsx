import { createContext, type ReactNode, type RefObject, useCallback, useContext } from 'react';
import type { ScrollView, View } from 'react-native';
import { space } from '@/core/theme';

type Reveal = (view: View | null) => void;

const RevealContext = createContext<Reveal>(() => {});

/** Scrolls the page or sheet around it until a part of it stands at its upper edge: an answer that is missing, say. */
export const useReveal = (): Reveal => useContext(RevealContext);

/** React Native has this, but doesn't tell of it. */
interface Inner {
  getInnerViewRef: () => View | null;
}

/** Around what `scroll` scrolls. */
export function Revealing({
  scroll,
  children,
}: {
  scroll: RefObject<ScrollView | null>;
  children: ReactNode;
}) {
  const reveal = useCallback<Reveal>(
    (view) => {
      const inner = (scroll.current as unknown as Inner | null)?.getInnerViewRef();
      if (!inner) return;
      view?.measureLayout(inner, (_x, y) => scroll.current?.scrollTo({ y: Math.max(0, y - space.s4) }));
    },
    [scroll],
  );
  return <RevealContext value={reveal}>{children}</RevealContext>;
}
