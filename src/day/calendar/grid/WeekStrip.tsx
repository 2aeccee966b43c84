import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { useWide } from '@/core/data';
import { isFriday, WEEK_FA, WEEK_SHORT } from '@/core/format';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { jday } from '@/day/plans/jday';

interface WeekStripProps {
  /** From Saturday to Friday. */
  week: readonly string[];
  /** The selected day. */
  day: string;
  onDay: (day: string) => void;
}

export function WeekStrip({ week, day: selected, onDay }: WeekStripProps) {
  const { c } = useTheme();
  const today = useToday();
  const names = useWide(480) ? WEEK_FA : WEEK_SHORT;
  return (
    <View style={styles.row}>
      {week.map((day, at) => {
        const on = day === selected;
        return (
          <Press
            key={day}
            role="button"
            aria-label={`${WEEK_FA[at]} ${jday(day)}`}
            aria-selected={on}
            onPress={() => onDay(day)}
            style={({ pressed }) => [
              styles.day,
              { borderColor: on ? c.blue : day === today ? c.brandCyan : c.line2 },
              on && { backgroundColor: c.blue },
              isFriday(day) && !on && styles.off,
              pressed && styles.pressed,
            ]}
          >
            <T v="xs" center color={on ? c.onBlue : c.muted} numberOfLines={1} maxFontSizeMultiplier={1.2}>
              {names[at]}
            </T>
            <T v="small" bold center color={on ? c.onBlue : c.ink} maxFontSizeMultiplier={1.2}>
              {jday(day)}
            </T>
          </Press>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 4 },
  day: {
    flex: 1,
    minHeight: space.tap,
    justifyContent: 'center',
    paddingVertical: space.s1,
    borderWidth: 1.5,
    borderRadius: radius.sm,
  },
  off: { opacity: 0.55 },
  pressed: { opacity: 0.7 },
});
