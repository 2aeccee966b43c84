import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '@/core/press';

interface TappableProps {
  /** Without it nothing responds, and a screen reader finds no button. */
  onPress?: () => unknown;
  role?: 'button' | 'link';
  /** What a screen reader says for the whole box; its own texts when not given. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  onHover?: (over: boolean) => void;
  /** How far beyond its edges a low row is still hit. */
  hitSlop?: number;
  children: ReactNode;
}

const styles = StyleSheet.create({ pressed: { opacity: 0.7 } });

/** A box that can be tapped when there is something to do. */
export function Tappable({
  onPress,
  role = 'button',
  label,
  style,
  onHover,
  hitSlop,
  children,
}: TappableProps) {
  if (!onPress)
    return (
      <View accessible={label !== undefined} aria-label={label} style={style}>
        {children}
      </View>
    );
  return (
    <Press
      role={role}
      aria-label={label}
      onPress={onPress}
      hitSlop={hitSlop}
      onHoverIn={() => onHover?.(true)}
      onHoverOut={() => onHover?.(false)}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {children}
    </Press>
  );
}
