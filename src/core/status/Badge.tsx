import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { radius, type ToneName, useTheme } from '@/core/theme';

export interface BadgeProps {
  label: string;
  tone?: ToneName;
  ltr?: boolean;
}

/**
 * As wide as its label, never wider than its container. Where a name beside it needs the room, a long label breaks
 * between its words; a single word stays whole, and the name is cut.
 */
export function Badge({ label, tone = 'neutral', ltr }: BadgeProps) {
  const { fg, bg } = useTheme().tone(tone);
  return (
    <View style={[styles.line, / /.test(label) && styles.breaking]}>
      <View style={[styles.pill, { backgroundColor: bg }]}>
        <T v="xs" color={fg} ltr={ltr}>
          {label}
        </T>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps the pill from stretching in a column, and leaves its height in a row to the row.
  line: { flexDirection: 'row', flexShrink: 0, maxWidth: '100%' },
  breaking: { flexShrink: 1 },
  // round at the ends of one line, and still a box around two
  pill: { flexShrink: 1, paddingHorizontal: 8, paddingVertical: 1, borderRadius: radius.md },
});
