import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, space, useTheme } from '@/core/theme';
import { BotMark } from './BotMark';

export function BotBubble({ children }: { children: ReactNode }) {
  const { c } = useTheme();
  return (
    <View style={styles.row}>
      <View style={[styles.bubble, { backgroundColor: c.surface, borderColor: c.line }]}>{children}</View>
      <BotMark />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    alignSelf: 'flex-end',
    gap: space.s2,
    maxWidth: '94%',
  },
  bubble: {
    flexShrink: 1,
    gap: space.s3,
    padding: space.s3,
    borderWidth: 1,
    borderRadius: radius.lg,
    // next to the mark, as if it spoke
    borderTopEndRadius: 4,
  },
});
