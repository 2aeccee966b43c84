import { type ReactNode, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useReveal } from './Revealing';

/** A part of a form in which something was found wrong: each finding scrolls to it once; the user then goes on. */
export function Found({ finding, children }: { finding: object | undefined; children: ReactNode }) {
  const place = useRef<View>(null);
  const reveal = useReveal();
  useEffect(() => {
    if (finding) reveal(place.current);
  }, [finding, reveal]);
  return <View ref={place}>{children}</View>;
}
