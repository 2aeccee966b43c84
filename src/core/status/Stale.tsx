import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { OutOfReach } from '@/core/press';
import { space } from '@/core/theme';

export interface StaleProps {
  on: boolean;
  children: ReactNode;
  gap?: number;
}

/**
 * Old content while new content is on its way, or a form that is being sent: dimmed and out of reach, also of a keyboard
 * that is open and of a screen reader, whose taps no `pointerEvents` stop.
 */
export function Stale({ on, children, gap = space.s4 }: StaleProps) {
  const isInStale = use(OutOfReach);
  return (
    <View aria-busy={on} aria-hidden={on} style={[{ gap }, on && styles.stale]}>
      <OutOfReach value={on || isInStale}>{children}</OutOfReach>
    </View>
  );
}

// in a browser "auto" would give back what an outer part has taken
const styles = StyleSheet.create({ stale: { opacity: 0.4, pointerEvents: 'none' } });
