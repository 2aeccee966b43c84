import {
  createContext,
  type ReactNode,
  type RefObject,
  useContext,
  useEffect,
  useRef,
  useState,
} from 'react';
import type { ScrollView, View } from 'react-native';
import { space } from '@/core/theme';

/**
 * `whole`: only as far from the page's top as all of the part needs, and not at all where it is in view. It is for what
 * has just appeared, so it moves at once: nobody's finger shall meet a page on its way. `first` is the same for what a
 * page begins with: whoever has scrolled by himself stays where he is.
 */
type Reveal = (view: View | null, how?: 'whole' | 'first') => void;

type Place = RefObject<View | null>;

interface Revealer {
  reveal: Reveal;
  /** Where the page may begin. */
  edges: Set<Place>;
}

const RevealContext = createContext<Revealer>({ reveal() {}, edges: new Set() });

/** Scrolls the page or sheet around it until a part of it stands at its upper edge: an answer that is missing, say. */
export const useReveal = (): Reveal => useContext(RevealContext).reveal;

/** For cards and banners: a page that opens scrolled begins with one of them, and cuts none in two. */
export function useEdge(): Place {
  const { edges } = useContext(RevealContext);
  const place = useRef<View>(null);
  useEffect(() => {
    edges.add(place);
    return () => void edges.delete(place);
  }, [edges]);
  return place;
}

/** React Native has these, but doesn't tell of them. */
interface Inner extends Pick<View, 'measure'> {
  getInnerViewRef: () => View | null;
}

/** What stands above a part may still grow by a line or two. */
const SPARE = 48;

/** So far from its top a page counts as untouched. */
const STILL = 8;

/** So many frames the page has to draw what stands below the part: before that it can't be scrolled far enough. */
const FRAMES = 6;

interface Box {
  top: number;
  height: number;
}

const boxIn = (inner: View, view: View) =>
  new Promise<Box>((done) => view.measureLayout(inner, (_x, top, _width, height) => done({ top, height })));

const boxOnScreen = (view: Pick<View, 'measure'>) =>
  new Promise<Box>((done) => view.measure((_x, _y, _width, height, _pageX, top) => done({ top, height })));

function revealer(scroll: RefObject<ScrollView | null>): Revealer {
  const edges = new Set<Place>();

  async function reveal(view: View | null, how?: 'whole' | 'first', frames = FRAMES) {
    const scroller = scroll.current as unknown as Inner | null;
    const inner = scroller?.getInnerViewRef();
    if (!scroller || !inner || !view) return;
    const { top, height } = await boxIn(inner, view);
    const atTop = Math.max(0, top - space.s4);
    if (!how) return scroll.current?.scrollTo({ y: atTop });

    const [room, page] = await Promise.all([boxOnScreen(scroller), boxOnScreen(inner)]);
    const below = top + height + SPARE - room.height;
    if (below <= 0 || (how === 'first' && room.top - page.top > STILL)) return;
    const places = [...edges].flatMap(({ current }) => current ?? []);
    const starts = (await Promise.all(places.map((place) => boxIn(inner, place)))).map(
      (box) => box.top - space.s4,
    );
    const y = Math.min(...starts.filter((start) => start >= below), atTop);
    if (y + room.height > page.height && frames > 0)
      requestAnimationFrame(() => void reveal(view, how, frames - 1));
    else scroll.current?.scrollTo({ y, animated: false });
  }
  return { reveal: (view, how) => void reveal(view, how), edges };
}

/** Around what `scroll` scrolls. */
export function Revealing({
  scroll,
  children,
}: {
  scroll: RefObject<ScrollView | null>;
  children: ReactNode;
}) {
  const [value] = useState(() => revealer(scroll));
  return <RevealContext value={value}>{children}</RevealContext>;
}
