import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { onNextSession } from '@/core/client';

/** Settles once the app is before the user. */
export const inFront = () =>
  new Promise<void>((done) => {
    if (AppState.currentState !== 'background') return done();
    const listening = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      listening.remove();
      done();
    });
  });

/**
 * Android may end an app that is put away, such as behind the camera. `onAway` writes down what is in front of the user by
 * then, if anything, and gives what takes that back: he has come back to it, or left it. Gives the function that takes it
 * back earlier. The end of the session takes the form away too: what was written down then waits for its user.
 */
export function useWhileAway(onAway: () => Promise<() => unknown> | undefined): () => void {
  const keep = useEffectEvent(onAway);
  const kept = useRef<ReturnType<typeof onAway>>(undefined);
  const takeBack = () => {
    void kept.current?.then((undo) => undo());
    kept.current = undefined;
  };
  const end = useEffectEvent(takeBack);
  useEffect(() => {
    const listening = AppState.addEventListener('change', (state) => {
      if (state === 'active') end();
      else kept.current ??= keep();
    });
    const stop = onNextSession(() => {
      kept.current ??= keep();
      kept.current = undefined;
    });
    return () => {
      listening.remove();
      stop();
      end();
    };
  }, []);
  return takeBack;
}
