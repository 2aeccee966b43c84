import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type Palette, radius, space, useTheme } from '@/core/theme';

/** "ai" marks what the assistant made or suggests. */
export type CardTone = 'ai' | 'warn';

export interface CardProps {
  children: ReactNode;
  tone?: CardTone;
  /** Wins over everything else. */
  style?: StyleProp<ViewStyle>;
}

const EDGE = { ai: 'brandCyan', warn: 'amber' } as const satisfies Record<CardTone, keyof Palette>;

export function Card({ children, tone, style }: CardProps) {
  const { c } = useTheme();
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: c.surface, borderColor: c.line },
        tone && { borderStartWidth: 3, borderStartColor: c[EDGE[tone]] },
        style,
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.s4, gap: space.s3, borderWidth: 1, borderRadius: radius.md },
});
