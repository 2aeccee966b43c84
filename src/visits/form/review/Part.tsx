import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';

interface PartProps {
  title: string;
  /** What it holds, shown while it is closed. */
  value: string;
  /** Something in it waits for the rep: it opens by itself, and only the rep closes it. */
  opens: boolean;
  warning?: string | null;
  children: ReactNode;
}

/** One subject of the review. */
export function Part({ title, value, opens, warning, children }: PartProps) {
  const { c } = useTheme();
  const [isOpen, setIsOpen] = useState(opens);
  const [was, setWas] = useState(opens);
  if (was !== opens) {
    setWas(opens);
    if (opens) setIsOpen(true);
  }
  return (
    <View style={[styles.part, { borderTopColor: c.line2 }]}>
      <Press role="button" aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.head}>
        <Icon name={isOpen ? 'chevron-down' : 'chevron-left'} size={18} />
        <View style={styles.texts}>
          <T v="label">{title}</T>
          {!isOpen && (
            <T v="small" muted numberOfLines={3}>
              {value || 'موردی ثبت نشد'}
            </T>
          )}
          {warning ? (
            <T v="small" color={c.amber}>
              {warning}
            </T>
          ) : null}
        </View>
      </Press>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  part: { borderTopWidth: 1 },
  head: {
    flexDirection: 'row',
    gap: space.s2,
    minHeight: space.tap,
    paddingVertical: space.s3,
  },
  texts: { flex: 1, gap: space.s1 },
  body: { gap: space.s3, paddingBottom: space.s4 },
});
