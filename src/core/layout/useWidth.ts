import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** The width that a view got, 0 until it is known: hand the second value to the view's `onLayout`. */
export function useWidth(): [width: number, onLayout: (event: LayoutChangeEvent) => void] {
  const [width, setWidth] = useState(0);
  return [width, (event) => setWidth(Math.floor(event.nativeEvent.layout.width))];
}
