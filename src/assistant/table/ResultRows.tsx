import { memo, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useSteps } from '@/core/data';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { Cell } from '../conversation/types';
import { cellNumber, cellText } from './cells';
import { columnWidths } from './columnWidths';

interface ResultRowsProps {
  columns: readonly string[];
  rows: readonly (readonly Cell[])[];
}

/** A glimpse of the last column counts as all of it. */
const NEAR = 8;

/** How much lies beyond the end side. A phone counts from the left, a browser from where the rows begin. */
function hiddenIn({ contentOffset: { x }, contentSize, layoutMeasurement }: NativeScrollEvent): number {
  return Platform.OS === 'web' ? contentSize.width - layoutMeasurement.width - Math.abs(x) : x;
}

/** Scrolls sideways when it is wider than the answer, and shows that it does. */
export function ResultRows({ columns, rows }: ResultRowsProps) {
  const { c } = useTheme();
  const widths = columnWidths(columns, rows);
  const drawn = useSteps(rows.length);
  const [room, setRoom] = useState(Number.POSITIVE_INFINITY);
  const [atEnd, setAtEnd] = useState(false);
  const isWider = widths.reduce((sum, width) => sum + width, 0) > room;
  return (
    <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      <ScrollView
        horizontal
        persistentScrollbar
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
          setAtEnd(hiddenIn(nativeEvent) < NEAR)
        }
      >
        <View>
          <Line head cells={columns} widths={widths} />
          {rows.slice(0, drawn).map((row, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: rows are known by their place
            <Line key={place} cells={row} widths={widths} />
          ))}
        </View>
      </ScrollView>
      {isWider && !atEnd && (
        <View style={[styles.more, { backgroundColor: c.surface2, borderStartColor: c.line }]}>
          <Icon name="chevron-left" color={c.blue} />
        </View>
      )}
    </View>
  );
}

interface LineProps {
  head?: boolean;
  cells: readonly Cell[];
  widths: readonly number[];
}

const Line = memo(function Line({ head, cells, widths }: LineProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.line, { borderBottomColor: head ? c.line : c.line2 }]}>
      {widths.map((width, place) => (
        <T
          // biome-ignore lint/suspicious/noArrayIndexKey: columns are known by their place
          key={place}
          v="small"
          selectable
          bold={head}
          numberOfLines={4}
          // or Persian text moves a leading minus behind the number
          ltr={cellNumber(cells[place]) !== null}
          style={[styles.cell, { width }]}
        >
          {cellText(cells[place])}
        </T>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', borderBottomWidth: 1 },
  // over the last column that shows, level with the titles
  more: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    end: 0,
    paddingTop: space.s2,
    borderStartWidth: 1,
    pointerEvents: 'none',
  },
  cell: { paddingVertical: space.s2, paddingEnd: space.s2 },
});
