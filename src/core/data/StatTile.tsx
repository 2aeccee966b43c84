import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownValue } from '@/core/format';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

export interface StatTileProps {
  label: string;
  value: ReactNode;
  /** Of the value. */
  color?: string;
  sub?: string | null;
  minWidth?: number;
}

export function StatTile({ label, value, color, sub, minWidth = 150 }: StatTileProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.tile, { flexBasis: minWidth, backgroundColor: c.surface, borderColor: c.line }]}>
      <T v="small" muted numberOfLines={2}>
        {label}
      </T>
      <T v="num" color={color} ltr={Number(value) < 0}>
        {typeof value === 'number' || typeof value === 'string' ? shownValue(value) : (value ?? '—')}
      </T>
      {sub ? (
        <T v="xs" muted>
          {sub}
        </T>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    flexShrink: 1,
    minWidth: 0,
    gap: 2,
    padding: space.s3,
    borderWidth: 1,
    borderRadius: radius.md,
  },
});
