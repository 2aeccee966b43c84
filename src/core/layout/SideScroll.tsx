import { type ReactNode, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { Icon } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface SideScrollProps {
  /** Of what is in it. */
  width: number;
  children: ReactNode;
}

/** A glimpse of the last column counts as all of it. */
const NEAR = 8;

/** How much lies beyond the end side. A phone counts from the left, a browser from where the rows begin. */
function hiddenIn({ contentOffset: { x }, contentSize, layoutMeasurement }: NativeScrollEvent): number {
  return Platform.OS === 'web' ? contentSize.width - layoutMeasurement.width - Math.abs(x) : x;
}

/** Scrolls a table sideways when it is wider than its place, and shows that it does. */
export function SideScroll({ width, children }: SideScrollProps) {
  const { c } = useTheme();
  const [room, setRoom] = useState(Number.POSITIVE_INFINITY);
  const [atEnd, setAtEnd] = useState(false);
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
        <View>{children}</View>
      </ScrollView>
      {width > room && !atEnd && (
        <View style={[styles.more, { backgroundColor: c.surface2, borderStartColor: c.line }]}>
          <Icon name="chevron-left" color={c.blue} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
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
});
