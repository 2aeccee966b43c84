import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space } from '@/core/theme';

/** For controls that have no label of their own, such as a row of chips. */
export function Labelled({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={label} style={styles.column}>
      <T v="label">{label}</T>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.s2 } });
