import type { ReactNode } from 'react';
import { View } from 'react-native';
import { space } from '@/core/theme';

export interface StaleProps {
  on: boolean;
  children: ReactNode;
  gap?: number;
}

/** Old content while new content is on its way, or a form that is being sent: dimmed and out of reach. */
export function Stale({ on, children, gap = space.s4 }: StaleProps) {
  return (
    <View aria-busy={on} style={{ gap, opacity: on ? 0.4 : 1, pointerEvents: on ? 'none' : 'auto' }}>
      {children}
    </View>
  );
}
