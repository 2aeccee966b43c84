import { type ReactNode, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { radius, useTheme } from '@/core/theme';
import { Handle } from './Handle';
import { landing, shiftOf } from './landing';

interface DragListProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  labelOf: (item: Item) => string;
  /** A row was moved: its new place among all. The list itself never changes the order. */
  onPlace: (key: string, to: number) => void;
  disabled?: boolean;
  render: (item: Item, index: number) => ReactNode;
}

interface Drag {
  key: string;
  from: number;
  to: number;
  /** Follows the finger without drawing anything anew. */
  dy: Animated.Value;
}

/** Rows that are brought into another order by their handles. */
export function DragList<Item>(props: DragListProps<Item>) {
  const { items, keyOf, labelOf, onPlace, disabled = false, render } = props;
  const { c } = useTheme();
  const heights = useRef(new Map<string, number>());
  const [drag, draw] = useState<Drag>();
  /** The next move may come before the last one is drawn. */
  const newest = useRef<Drag>(undefined);
  const setDrag = (next: Drag | undefined) => {
    newest.current = next;
    draw(next);
  };

  const landingOf = (from: number, dy: number) =>
    landing(
      items.map((item) => heights.current.get(keyOf(item))),
      from,
      dy,
    );

  const move = (dy: number) => {
    const { current } = newest;
    if (!current) return;
    current.dy.setValue(dy);
    const to = landingOf(current.from, dy);
    if (to !== current.to) setDrag({ ...current, to });
  };
  const end = (dy: number, taken: boolean) => {
    const { current } = newest;
    if (!current) return;
    setDrag(undefined);
    const to = landingOf(current.from, dy);
    if (!taken && to !== current.from) onPlace(current.key, to);
  };

  return (
    <View>
      {items.map((item, at) => {
        const key = keyOf(item);
        const isDragged = drag?.key === key;
        const shift = drag ? shiftOf(at, drag.from, drag.to, heights.current.get(drag.key)) : 0;
        return (
          <Animated.View
            key={key}
            onLayout={({ nativeEvent }) => heights.current.set(key, nativeEvent.layout.height)}
            style={[
              styles.row,
              { transform: [{ translateY: isDragged ? drag.dy : shift }] },
              isDragged && [styles.dragged, { backgroundColor: c.surface }],
            ]}
          >
            <View style={styles.content}>{render(item, at)}</View>
            {!disabled && (
              <Handle
                label={labelOf(item)}
                first={at === 0}
                last={at === items.length - 1}
                onStart={() => setDrag({ key, from: at, to: at, dy: new Animated.Value(0) })}
                onMove={move}
                onEnd={end}
                onStep={(by) => {
                  const to = at + by;
                  if (to >= 0 && to < items.length) onPlace(key, to);
                }}
              />
            )}
          </Animated.View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  content: { flex: 1 },
  dragged: { zIndex: 1, borderRadius: radius.sm, boxShadow: '0 6px 18px rgba(0, 0, 0, 0.18)' },
});
