import { useLayoutEffect, useRef, useState } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
  View,
} from 'react-native';
import { useDelayed } from '@/core/data';

/** As near as this counts as the end. */
const NEAR = 24;
/** Free above a question that is brought to the top. */
const ABOVE = 8;
/** A glance back at the last answer needs no button. */
const BUTTON_AFTER = 400;

/** What was said last in a conversation. */
export interface Said {
  /** Changes with what is said, not when a table is opened in an answer. */
  name: string;
  /** An answer that is too long for the screen is shown from its question on. */
  isAnswer?: boolean;
}

/**
 * Keeps the end of the conversation in view until the user scrolls up. `older` counts what is still to be drawn above
 * the rest: what the user reads stays in its place when that comes.
 */
export function useFollowing(last: Said | undefined, older = 0) {
  const scrollerRef = useRef<ScrollView>(null);
  const columnRef = useRef<View>(null);
  const questionRef = useRef<View>(null);
  const place = useRef({
    follows: true,
    atEnd: true,
    /** The view moves to the end by itself. */
    moving: false,
    offset: 0,
    visible: 0,
    content: 0,
    seen: '',
    /** As it is on screen, and as it was when the content last changed its size. */
    older: 0,
    olderBefore: 0,
  });
  // The scrolling view may call handlers of a drawing that isn't on screen yet: they can't tell.
  useLayoutEffect(() => {
    place.current.older = older;
  }, [older]);
  const [away, setAway] = useState(false);
  const longAway = useDelayed(away, BUTTON_AFTER);

  const toEnd = (animated?: boolean) => {
    place.current.moving = true;
    scrollerRef.current?.scrollToEnd({ animated: animated ?? place.current.older === 0 });
  };

  const follow = () => {
    Object.assign(place.current, { follows: true, atEnd: true });
    setAway(false);
  };

  const showLatest = () => {
    const at = place.current;
    if (!last || at.seen === last.name || at.visible === 0 || at.content === 0) return;
    at.seen = last.name;
    if (!at.follows) return;
    if (!last.isAnswer || !questionRef.current || !columnRef.current) return toEnd();
    questionRef.current.measureLayout(
      columnRef.current,
      (_x, y) => {
        const top = y - ABOVE;
        if (at.content - top <= at.visible) return toEnd();
        Object.assign(at, { follows: false, moving: false, offset: top });
        scrollerRef.current?.scrollTo({ y: top, animated: at.older === 0 });
      },
      () => toEnd(),
    );
  };

  const onContentSizeChange = (_width: number, height: number) => {
    const at = place.current;
    const grown = height - at.content;
    const olderCame = at.older < at.olderBefore;
    Object.assign(at, { content: height, olderBefore: at.older });
    if (olderCame && at.follows) toEnd(false);
    else if (olderCame) scrollerRef.current?.scrollTo({ y: at.offset + grown, animated: false });
    showLatest();
  };

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const at = place.current;
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    // What came below moved the end away, not the user: `onContentSizeChange` is about to tell.
    if (contentSize.height > Math.max(at.content, at.visible) + 1) return;
    const atEnd = contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR;
    // On its way down the view passes places that aren't the end yet.
    at.moving = at.moving && !atEnd && contentOffset.y >= at.offset;
    at.offset = contentOffset.y;
    if (at.moving || at.atEnd === atEnd) return;
    at.atEnd = atEnd;
    at.follows = atEnd;
    setAway(!atEnd);
  };

  return {
    /** Of the scrolling view. */
    scrollerRef,
    /** Of the one view within the scrolling view. */
    columnRef,
    /** Of the view that holds the last question. */
    questionRef,
    /** The next turn brings the end into view, wherever the user has scrolled. */
    follow,
    /** The user has been away from the end for a while. */
    isAway: away && longAway,
    backToEnd: () => {
      follow();
      toEnd();
    },
    /** For the scrolling view. */
    scrolling: {
      scrollEventThrottle: 100,
      onScroll,
      onScrollEndDrag: onScroll,
      onMomentumScrollEnd: onScroll,
      onContentSizeChange,
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        const at = place.current;
        const before = at.visible;
        at.visible = layout.height;
        // the keyboard opens
        if (layout.height < before && at.follows && last) toEnd();
        // later on, what is new in the content is told by its size
        if (before === 0) showLatest();
      },
    },
  };
}
