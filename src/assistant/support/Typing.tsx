import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { Elapsed } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { BotBubble } from './BotBubble';

/** When each dot lights up, as a part of the second that a cycle takes. */
const DOTS = [0, 0.18, 0.36];
const RISE = 0.32;
const DIM = 0.25;

export function Typing() {
  const { c } = useTheme();
  const [cycle] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const running = Animated.loop(
      Animated.timing(cycle, {
        toValue: 1,
        duration: 1000,
        easing: Easing.linear,
        useNativeDriver: Platform.OS !== 'web',
      }),
    );
    running.start();
    return () => running.stop();
  }, [cycle]);

  return (
    <BotBubble>
      <View style={styles.row}>
        <View role="img" aria-label="در حال نوشتن پاسخ" style={styles.dots}>
          {DOTS.map((at) => {
            const opacity = cycle.interpolate({
              inputRange: [at, at + RISE, at + 2 * RISE],
              outputRange: [DIM, 1, DIM],
              extrapolate: 'clamp',
            });
            return <Animated.View key={at} style={[styles.dot, { backgroundColor: c.teal, opacity }]} />;
          })}
        </View>
        <T v="small" muted>
          در حال نوشتن پاسخ
        </T>
        <Elapsed />
      </View>
    </BotBubble>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: space.s2 },
  dots: { flexDirection: 'row', gap: 5 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
