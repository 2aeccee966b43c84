import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { beginsLatin, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';

interface BubbleProps {
  /** "user" for questions; everything else comes from the other side. */
  role?: string;
  text?: string;
  /** It holds a table, and takes all the room that there is. */
  wide?: boolean;
  children?: ReactNode;
}

export function Bubble({ role, text, wide, children }: BubbleProps) {
  const { c } = useTheme();
  return (
    <View
      style={[
        styles.bubble,
        role === 'user'
          ? [styles.own, { backgroundColor: c.blueSoft }]
          : [styles.other, { backgroundColor: c.surface2, borderStartColor: c.brandCyan }],
        wide && styles.wide,
      ]}
    >
      {text ? (
        <T selectable exact={beginsLatin(text)}>
          {text}
        </T>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '88%', gap: space.s2, padding: space.s3, borderRadius: radius.md },
  wide: { maxWidth: '100%', alignSelf: 'stretch' },
  own: { alignSelf: 'flex-start' },
  other: { alignSelf: 'flex-end', borderStartWidth: 3 },
});
