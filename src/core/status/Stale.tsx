import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '@/core/theme';

export interface StaleProps {
  on: boolean;
  children: ReactNode;
  gap?: number;
}

/** Old content while new content is on its way, or a form that is being sent: dimmed and out of reach. */
export function Stale({ on, children, gap = space.s4 }: StaleProps) {
  return (
    <View aria-busy={on} style={[{ gap }, on && styles.stale]}>
      {children}
    </View>
  );
}

// in a browser "auto" would give back what an outer part has taken
const styles = StyleSheet.create({ stale: { opacity: 0.4, pointerEvents: 'none' } });
