import { type ReactNode, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { space, useGround } from '@/core/theme';
import { REACH } from './Chip';
import { hiddenIn } from './hiddenIn';

/** So little may lie beyond the edge without a sign: the space at a chip's side. */
const NEAR = space.s2;

/** One line of chips; those that don't fit are reached by scrolling sideways, and the edge fades where there are more. */
export function Chips({ children }: { children: ReactNode }) {
  const ground = useGround();
  const [width, setWidth] = useState(0);
  const [room, setRoom] = useState(0);
  const [isAtEnd, setAtEnd] = useState(false);
  return (
    <View style={styles.line}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
        onContentSizeChange={setWidth}
        onScroll={({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
          setAtEnd(hiddenIn(nativeEvent) <= NEAR)
        }
      >
        {children}
      </ScrollView>
      {room > 0 && width > room + NEAR && !isAtEnd && <View style={[styles.more, fading(ground)]} />}
    </View>
  );
}

/** The browser calls it otherwise than the phone. */
const fading = (ground: string) => {
  const image = `linear-gradient(to left, ${ground}00, ${ground})`;
  return Platform.select<object>({
    web: { backgroundImage: image },
    default: { experimental_backgroundImage: image },
  });
};

const styles = StyleSheet.create({
  // a scroller takes no touch outside its edges, so they lie where a chip's reach ends
  line: { flexGrow: 0, marginVertical: -REACH },
  content: { gap: space.s2, alignItems: 'center', paddingVertical: REACH },
  more: { position: 'absolute', top: 0, bottom: 0, end: 0, width: 40, pointerEvents: 'none' },
});
