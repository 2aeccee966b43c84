import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { space } from '@/core/theme';

export interface RowProps {
  children: ReactNode;
  gap?: number;
  wrap?: boolean;
  /** Wins over everything else. */
  style?: StyleProp<ViewStyle>;
}

export function Row({ children, gap = space.s2, wrap, style }: RowProps) {
  return (
    <View
      style={[{ flexDirection: 'row', alignItems: 'center', gap, flexWrap: wrap ? 'wrap' : 'nowrap' }, style]}
    >
      {children}
    </View>
  );
}

export function Gap({ n = space.s3 }: { n?: number }) {
  return <View style={{ height: n }} />;
}
