import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '@/core/press';

export interface RowFrameProps {
  onPress: (() => unknown) | undefined;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Can be pressed only where the table says what a press does. */
export function RowFrame({ onPress, style, children }: RowFrameProps) {
  if (!onPress) return <View style={style}>{children}</View>;
  return (
    <Press role="button" onPress={onPress} style={({ pressed }) => [style, pressed && styles.pressed]}>
      {children}
    </Press>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
