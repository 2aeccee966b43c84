import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface RowFrameProps {
  onPress: (() => void) | undefined;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Can be pressed only where the table says what a press does. */
export function RowFrame({ onPress, style, children }: RowFrameProps) {
  if (!onPress) return <View style={style}>{children}</View>;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [style, pressed && styles.pressed]}>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
