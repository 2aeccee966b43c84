import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { radius, space, useTheme } from '@/core/theme';

interface LineProps {
  /** What it is called, for those who hear the page. */
  label?: string;
  /** Of the stripe at its start. */
  color: string;
  /** A time or an icon. */
  lead: ReactNode;
  /** Buttons at its end. */
  end?: ReactNode;
  /** Under all of it, also under its time and its buttons. */
  foot?: ReactNode;
  /** Behind it. */
  ground?: string;
  dim?: boolean;
  onPress?: () => void;
  children: ReactNode;
}

/** One thing in the list of a day. */
export function Line({ label, color, lead, end, foot, ground, dim, onPress, children }: LineProps) {
  const { c } = useTheme();
  const look = [
    styles.line,
    { borderColor: c.line2, borderStartColor: color },
    ground !== undefined && { backgroundColor: ground },
    dim && styles.dim,
  ];
  const content = (
    <>
      <View style={styles.row}>
        <View style={styles.lead}>{lead}</View>
        <View style={styles.body}>{children}</View>
        {end}
      </View>
      {foot}
    </>
  );
  if (!onPress)
    return (
      <View role="group" aria-label={label} style={look}>
        {content}
      </View>
    );
  return (
    <Press role="button" onPress={onPress} style={({ pressed }) => [look, pressed && styles.dim]}>
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s2 },
  line: {
    gap: space.s1,
    minHeight: space.tap,
    paddingVertical: space.s2,
    paddingHorizontal: space.s2,
    borderWidth: 1,
    borderStartWidth: 3,
    borderRadius: radius.sm,
  },
  lead: { width: 46, alignItems: 'center', gap: 2 },
  body: { flex: 1, gap: space.s1 },
  dim: { opacity: 0.6 },
});
