import { createContext, type ReactNode, type RefObject, useCallback, useContext } from 'react';
import type { ScrollView, View } from 'react-native';
import { space } from '@/core/theme';

/**
 * `whole`: only as far from the page's top as all of the part needs, and not at all where it is in view. It is for what
 * has just appeared, so it moves at once: nobody's finger shall meet a page on its way. `first` is the same for what a
 * page begins with: whoever has scrolled by himself stays where he is.
 */
type Reveal = (view: View | null, how?: 'whole' | 'first') => void;

const RevealContext = createContext<Reveal>(() => {});

/** Scrolls the page or sheet around it until a part of it stands at its upper edge: an answer that is missing, say. */
export const useReveal = (): Reveal => useContext(RevealContext);

/** React Native has these, but doesn't tell of them. */
interface Inner extends Pick<View, 'measure'> {
  getInnerViewRef: () => View | null;
}

/** What stands above a part may still grow by a line or two. */
const SPARE = 48;

/** So far from its top a page counts as untouched. */
const STILL = 8;

/** Around what `scroll` scrolls. */
export function Revealing({
  scroll,
  children,
}: {
  scroll: RefObject<ScrollView | null>;
  children: ReactNode;
}) {
  const reveal = useCallback<Reveal>(
    (view, how) => {
      const scroller = scroll.current as unknown as Inner | null;
      const inner = scroller?.getInnerViewRef();
      if (!inner) return;
      view?.measureLayout(inner, (_x, y, _width, height) => {
        const atTop = Math.max(0, y - space.s4);
        if (!how) return scroll.current?.scrollTo({ y: atTop });
        scroller?.measure((_left, _top, _room, room, _pageX, top) => {
          const below = y + height + SPARE - room;
          if (below <= 0) return;
          inner.measure((_x, _y, _width, _height, _pageX, begin) => {
            if (how === 'first' && top - begin > STILL) return;
            scroll.current?.scrollTo({ y: Math.min(below, atTop), animated: false });
          });
        });
      });
    },
    [scroll],
  );
  return <RevealContext value={reveal}>{children}</RevealContext>;
}
