import { useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';

/**
 * Lets the screen reader say what appears beside what the user does: a failure, an error under a field. Android says by
 * itself only what changes in a text that stood there before.
 */
export function useSpoken(text: string | null | undefined): void {
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
}

/**
 * Lets the screen reader say an answer once the user has waited for it. One that stood there when the page opened isn't
 * said.
 */
export function useSpokenAnswer(isWaiting: boolean, answer: string | null | undefined): void {
  const hasWaited = useRef(false);
  useEffect(() => {
    if (!isWaiting && hasWaited.current && answer) AccessibilityInfo.announceForAccessibility(answer);
    hasWaited.current = isWaiting;
  }, [isWaiting, answer]);
}
