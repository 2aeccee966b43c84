import { type RefObject, useEffect, useRef } from 'react';
import { Keyboard, type LayoutChangeEvent, type ScrollView } from 'react-native';
import type { VisitFormHandle } from '../controller/VisitFormHandle';

/** The review opens and grows first. */
const AFTER_MS = 100;

interface ReviewScroll {
  scroll: RefObject<ScrollView | null>;
  /** The review tells where it stands. */
  placeReview: (event: LayoutChangeEvent) => void;
}

/** Brings the review into view when there is something new in it, and the top when the form shows another visit. */
export function useReviewScroll(
  { s, draftId, reviewNudge }: Pick<VisitFormHandle, 's' | 'draftId' | 'reviewNudge'>,
  isAsking: boolean,
): ReviewScroll {
  const scroll = useRef<ScrollView>(null);
  const reviewAt = useRef(0);
  const { busy, error, result } = s.analysis;
  const isRead = !busy && !error && result !== null;

  const before = useRef({ busy, reviewNudge });
  useEffect(() => {
    const ended = before.current.busy && isRead && !Keyboard.isVisible();
    const nudged = before.current.reviewNudge !== reviewNudge;
    before.current = { busy, reviewNudge };
    if (!ended && !nudged) return;
    const timer = setTimeout(() => scroll.current?.scrollTo({ y: reviewAt.current }), AFTER_MS);
    return () => clearTimeout(timer);
  }, [busy, isRead, reviewNudge]);

  const isEmpty = s.customer === null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: what they change begins at the top
  useEffect(() => {
    scroll.current?.scrollTo({ y: 0, animated: false });
  }, [draftId, isEmpty, isAsking]);

  const placeReview = ({ nativeEvent }: LayoutChangeEvent) => {
    reviewAt.current = nativeEvent.layout.y;
  };
  return { scroll, placeReview };
}
