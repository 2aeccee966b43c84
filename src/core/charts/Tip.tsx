import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { Figure } from './Figure';
import { tipPlace } from './tipPlace';

const styles = StyleSheet.create({
  tip: {
    position: 'absolute',
    zIndex: 5,
    pointerEvents: 'none',
    gap: 3,
    paddingHorizontal: space.s3,
    paddingVertical: space.s2,
    borderWidth: 1,
    borderRadius: radius.sm,
    boxShadow: '0 6px 20px rgba(0, 0, 0, 0.14)',
  },
  compact: { paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flex: 1 },
});

interface TipProps {
  /** The point that it speaks of, from the start edge of a chart `chartWidth` wide. */
  at: number;
  chartWidth: number;
  width?: number;
  top?: number;
  /** Centred on the point instead of beside it. */
  centred?: boolean;
  compact?: boolean;
  children: ReactNode;
}

/** A box that floats over a chart and lets touches through to it. */
export function Tip({ at, chartWidth, width, top = 0, centred, compact, children }: TipProps) {
  const { c } = useTheme();
  const place = tipPlace(at, chartWidth, width, centred);
  return (
    <View
      style={[
        styles.tip,
        compact && styles.compact,
        { ...place, top, backgroundColor: c.surface, borderColor: c.line },
      ]}
    >
      {children}
    </View>
  );
}

export function TipTitle({ children }: { children: string }) {
  return (
    <T v="xs" muted numberOfLines={2}>
      {children}
    </T>
  );
}

export function TipRow({ mark, value, label }: { mark?: ReactNode; value: string; label: string }) {
  return (
    <View style={styles.row}>
      {mark}
      <Figure v="small" bold>
        {value}
      </Figure>
      <T v="xs" muted numberOfLines={1} style={styles.label}>
        {label}
      </T>
    </View>
  );
}
