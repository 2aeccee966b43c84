import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space } from '@/core/theme';

const styles = StyleSheet.create({
  line: { width: 16, height: 2, borderRadius: 1 },
  dashes: { width: 16, flexDirection: 'row', justifyContent: 'space-between' },
  dash: { width: 4, height: 2, borderRadius: 1 },
  swatch: { width: 10, height: 10, borderRadius: 3 },
  item: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s4, rowGap: 2 },
  label: { flexShrink: 1 },
});

interface MarkProps {
  color: string;
  opacity?: number;
}

/** The mark of a line in a legend. */
export function LineKey({ color, dashed, opacity }: MarkProps & { dashed?: boolean }) {
  if (!dashed) return <View style={[styles.line, { backgroundColor: color, opacity }]} />;
  const dash = <View style={[styles.dash, { backgroundColor: color }]} />;
  return (
    <View style={[styles.dashes, { opacity }]}>
      {dash}
      {dash}
      {dash}
    </View>
  );
}

/** The mark of an area or a bar in a legend. */
export function Swatch({ color, opacity }: MarkProps) {
  return <View style={[styles.swatch, { backgroundColor: color, opacity }]} />;
}

export function KeyItem({ mark, children }: { mark: ReactNode; children: ReactNode }) {
  return (
    <View style={styles.item}>
      {mark}
      {children}
    </View>
  );
}

/** Legend entries one after the other, over as many lines as they need. */
export function KeyRow({ children }: { children: ReactNode }) {
  return <View style={styles.legend}>{children}</View>;
}

export function KeyLabel({ children }: { children: string }) {
  return (
    <T v="xs" muted style={styles.label}>
      {children}
    </T>
  );
}

export interface LegendItem extends MarkProps {
  label: string;
  /** The mark is a line, not a square. */
  line?: boolean;
  dashed?: boolean;
}

export function Legend({ items }: { items: readonly LegendItem[] }) {
  return (
    <KeyRow>
      {items.map(({ label, line, dashed, ...mark }, at) => (
        <KeyItem
          // biome-ignore lint/suspicious/noArrayIndexKey: a category may bear the name of the rest, "سایر"
          key={at}
          mark={line ? <LineKey dashed={dashed} {...mark} /> : <Swatch {...mark} />}
        >
          <KeyLabel>{label}</KeyLabel>
        </KeyItem>
      ))}
    </KeyRow>
  );
}
