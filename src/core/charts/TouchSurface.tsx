import { useRef } from 'react';
import { I18nManager, Pressable, StyleSheet } from 'react-native';
import { useWidth } from '@/core/layout';
import type { Selection } from './useSelection';
import { clamp } from './values';

interface TouchSurfaceProps {
  /** How many points or columns there are to choose from. */
  count: number;
  selection: Selection;
  /** Which one lies at a share (0 to 1) of the width, counted from the start edge. */
  indexAt: (share: number) => number;
  /** What a screen reader says for one of them. */
  describe: (index: number) => string;
  label?: string;
}

const STEPS = { increment: 1, decrement: -1 };
const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

/**
 * Lies over a chart and selects what is tapped. One surface serves any number of points; a screen reader
 * steps through them as through the values of a slider.
 */
export function TouchSurface({ count, selection, indexAt, describe, label }: TouchSurfaceProps) {
  const { selected, select, toggle, leave } = selection;
  const [width, onLayout] = useWidth();
  const touched = useRef<number>(undefined);
  const hovered = useRef<number>(undefined);

  const at = (x: number) => indexAt((I18nManager.isRTL ? width - x : x) / width);
  const step = (by: number) =>
    select(selected === undefined ? count - 1 : clamp(selected + by, 0, count - 1));

  return (
    <Pressable
      role="slider"
      aria-label={label}
      aria-valuetext={selected === undefined ? undefined : describe(selected)}
      aria-live="polite"
      accessibilityActions={ACTIONS}
      onAccessibilityAction={({ nativeEvent }) =>
        step(STEPS[nativeEvent.actionName as keyof typeof STEPS] ?? 0)
      }
      style={StyleSheet.absoluteFill}
      onLayout={onLayout}
      onPressIn={({ nativeEvent }) => {
        touched.current = nativeEvent.locationX;
      }}
      onPress={() => {
        // a press by keyboard or screen reader has no place
        if (touched.current === undefined) step(0);
        else toggle(at(touched.current));
        touched.current = undefined;
      }}
      onPointerMove={({ nativeEvent }) => {
        if (nativeEvent.pointerType !== 'mouse') return;
        const over = at(nativeEvent.offsetX);
        // only a move to another one counts, or a click could never clear
        if (over !== hovered.current) select(over);
        hovered.current = over;
      }}
      onPointerLeave={() => {
        if (hovered.current !== undefined) leave(hovered.current);
        hovered.current = undefined;
      }}
    />
  );
}
