import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Folding } from './Folding';

export interface DisclosureProps {
  summary: ReactNode;
  /** Whether it starts open. */
  initial?: boolean;
  color?: string;
  children: ReactNode;
}

/** A small line with more behind it. */
export function Disclosure({ summary, initial = false, color, children }: DisclosureProps) {
  const { c } = useTheme();
  const shade = color ?? c.muted;
  return (
    <Folding
      openAtFirst={initial}
      iconSize={16}
      iconColor={shade}
      title={
        typeof summary === 'string' ? (
          <T v="small" color={shade}>
            {summary}
          </T>
        ) : (
          summary
        )
      }
      headStyle={styles.head}
    >
      {children}
    </Folding>
  );
}

const styles = StyleSheet.create({
  head: { minHeight: 32, gap: space.s1 },
});
