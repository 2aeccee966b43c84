import { Children, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useEdge } from '@/core/reveal';
import { Ground, type Palette, radius, space, useTheme } from '@/core/theme';

/** "ai" marks what the assistant made or suggests. */
export type CardTone = 'ai' | 'warn';

export interface CardProps {
  /** Rows that aren't children of the card itself stand in a `View` of their own, without the card's gaps. */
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
      ref={useEdge()}
      style={[
        styles.card,
        { backgroundColor: c.surface, borderColor: c.line },
        tone && { borderStartWidth: 3, borderStartColor: c[EDGE[tone]] },
        style,
      ]}
    >
      <Ground value="surface">{withRowsTogether(children)}</Ground>
    </View>
  );
}

/**
 * A row with a divider under it has its own space above and below. It is known by being told whether it is the `last` one;
 * those that may stand without that, such as `ListRow`, say so by `isRow`.
 */
const isRow = (child: ReactNode) =>
  isValidElement<object>(child) &&
  ('last' in child.props || (typeof child.type === 'function' && 'isRow' in child.type));

/** Between rows the card's gap would push each divider to one side. */
function withRowsTogether(children: ReactNode): ReactNode {
  const all = Children.toArray(children);
  if (!all.some(isRow)) return children;
  const groups: ReactNode[][] = [];
  for (const child of all) {
    const last = groups.at(-1);
    if (last && isRow(child) && isRow(last[0])) last.push(child);
    else groups.push([child]);
  }
  // biome-ignore lint/suspicious/noArrayIndexKey: rows keep their own keys inside
  return groups.map((group, at) => (isRow(group[0]) ? <View key={at}>{group}</View> : group[0]));
}

const styles = StyleSheet.create({
  card: { padding: space.s4, gap: space.s3, borderWidth: 1, borderRadius: radius.md },
});
