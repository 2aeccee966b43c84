import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '@/core/theme';

/** Controls that this user sees and can't use. */
export function Off({ off, children }: { off: boolean; children: ReactNode }) {
  return (
    <View aria-disabled={off} style={[styles.box, off && styles.off]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.s2 },
  off: { opacity: 0.55, pointerEvents: 'none' },
});
