import { type ReactNode, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { hiddenIn } from '@/core/controls';
import { Icon } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface SideScrollProps {
  /** Of what is in it. */
  width: number;
  /** The room around it, into which it reaches as it scrolls. */
  around?: number;
  children: ReactNode;
}

/** A glimpse of the last column counts as all of it. */
const NEAR = 8;

/** Scrolls a table sideways when it is wider than its place, and shows that it does. */
export function SideScroll({ width, around = 0, children }: SideScrollProps) {
  const { c } = useTheme();
  const [room, setRoom] = useState(Number.POSITIVE_INFINITY);
  const [atEnd, setAtEnd] = useState(false);
  return (
    <View
      style={{ marginHorizontal: -around }}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width - 2 * around)}
    >
      <ScrollView
        horizontal
        persistentScrollbar
        contentContainerStyle={{ paddingHorizontal: around }}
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
