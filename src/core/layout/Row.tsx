import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { space } from '@/core/theme';

export interface RowProps {
  children: ReactNode;
  gap?: number;
  wrap?: boolean;
  /** Of texts and marks: they wrap, and their lines stand nearly as close as those of one text. */
  texts?: boolean;
  /** Wins over everything else. */
  style?: StyleProp<ViewStyle>;
}

export function Row({ children, gap = space.s2, wrap, texts, style }: RowProps) {
  const flexWrap = wrap || texts ? 'wrap' : 'nowrap';
  return (
    <View
      style={[{ flexDirection: 'row', alignItems: 'center', gap, flexWrap }, texts && { rowGap: 2 }, style]}
    >
      {children}
    </View>
  );
}

export function Gap({ n = space.s3 }: { n?: number }) {
  return <View style={{ height: n }} />;
}
