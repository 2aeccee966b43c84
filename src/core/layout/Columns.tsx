import { Children, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { space } from '@/core/theme';
import { MAX_WIDTH } from './sizes';

/** As many columns as fit, each at least `min` wide: one on a phone. */
export function Columns({ children, min = 320 }: { children: ReactNode; min?: number }) {
  return (
    <View style={styles.row}>
      {Children.map(
        children,
        // React hands over every empty child as null
        (child) => child !== null && <View style={[styles.column, { flexBasis: min }]}>{child}</View>,
      )}
    </View>
  );
}

/** The side stands beside the main column, half as wide, where the window has room for it; else below it. */
export function TwoColumns({ main, side }: { main: ReactNode; side?: ReactNode }) {
  const wide = Math.min(useWindowDimensions().width, MAX_WIDTH) >= 900;
  return (
    <View style={wide ? styles.beside : styles.stack}>
      <View style={[styles.stack, wide && styles.main]}>{main}</View>
      {side && <View style={[styles.stack, wide && styles.side]}>{side}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s4 },
  column: { flexGrow: 1, flexShrink: 1, minWidth: 0, gap: space.s4 },
  stack: { gap: space.s4 },
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s4 },
  main: { flex: 2 },
  side: { flex: 1 },
});
