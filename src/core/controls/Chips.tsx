import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { space } from '@/core/theme';
import { REACH } from './Chip';

/** One line of chips; those that don't fit are reached by scrolling sideways. */
export function Chips({ children }: { children: ReactNode }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.line}
      contentContainerStyle={styles.content}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // a scroller takes no touch outside its edges, so they lie where a chip's reach ends
  line: { flexGrow: 0, marginVertical: -REACH },
  content: { gap: space.s2, alignItems: 'center', paddingVertical: REACH },
});
