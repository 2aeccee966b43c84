import { type NativeScrollEvent, Platform } from 'react-native';

/** How much lies beyond the end side. A phone counts from the left, a browser from where the rows begin. */
export function hiddenIn({
  contentOffset: { x },
  contentSize,
  layoutMeasurement,
}: NativeScrollEvent): number {
  return Platform.OS === 'web' ? contentSize.width - layoutMeasurement.width - Math.abs(x) : x;
}
