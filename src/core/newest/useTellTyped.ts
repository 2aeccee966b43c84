import { useEffect, useEffectEvent } from 'react';

/** For a form that `useStaying` keeps: tells for as long as it is drawn whether something typed in it would be lost. */
export function useTellTyped(isTyped: boolean, onTyped: (isTyped: boolean) => void): void {
  const tell = useEffectEvent(onTyped);
  useEffect(() => {
    tell(isTyped);
    return () => tell(false);
  }, [isTyped]);
}
