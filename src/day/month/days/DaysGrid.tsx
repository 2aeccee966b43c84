import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { isWorkday, WEEK_SHORT } from '@/core/format';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { font, type Palette, radius, useTheme } from '@/core/theme';
import type { CalendarData } from '@/day/CalendarData';
import { isInCycle, jday } from '@/day/plans';
import { type PlanDay, planDay } from './planDay';

const GROUNDS = {
  leave: 'tealSoft',
  empty: 'redSoft',
  off: 'surface2',
  full: 'amberSoft',
  plain: 'surface',
} as const satisfies Record<PlanDay['ground'], keyof Palette>;

interface DaysGridProps {
  data: Pick<CalendarData, 'cells' | 'stats' | 'holidays' | 'month'>;
  /** Working days ahead without a visit. */
  empty: readonly string[];
  onDay: (day: string) => void;
}

/** The month in small: how many visits each day holds. */
export function DaysGrid({ data, empty, onDay }: DaysGridProps) {
  const { month, stats, holidays } = data;
  const today = useToday();
  const cells = data.cells ?? [];
  const weeks = Array.from({ length: Math.ceil(cells.length / 7) }, (_, row) => row);
  return (
    <View style={styles.grid}>
      <View aria-hidden style={styles.week}>
        {WEEK_SHORT.map((name) => (
          <T key={name} v="xs" muted center style={styles.column}>
            {name}
          </T>
        ))}
      </View>
      {weeks.map((row) => (
        <View key={row} style={styles.week}>
          {WEEK_SHORT.map((name, column) => {
            const day = cells[row * 7 + column];
            const isPast = !!day && day < today;
            const look =
              day &&
              planDay(day, {
                stats: stats?.[day],
                isFree: !isWorkday(day) || !!holidays?.[day],
                isEmpty: empty.includes(day),
                isPast,
                isInCycle: isInCycle(month, day),
              });
            return (
              <View key={name} style={styles.column}>
                {day && look && <Day day={day} look={look} isPast={isPast} onPress={() => onDay(day)} />}
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}

interface DayProps {
  day: string;
  look: PlanDay;
  isPast: boolean;
  onPress: () => void;
}

function Day({ day, look: { text, ground, opacity, spoken }, isPast, onPress }: DayProps) {
  const { c } = useTheme();
  const ink = ground === 'leave' ? c.teal : ground === 'empty' ? c.red : isPast ? c.muted : c.ink;
  return (
    <Press
      role="button"
      aria-label={spoken}
      onPress={onPress}
      style={({ pressed }) => [
        styles.day,
        { opacity: pressed ? 0.6 : opacity },
        { backgroundColor: c[GROUNDS[ground]], borderColor: ground === 'empty' ? c.red : c.line2 },
      ]}
    >
      <T v="xs" center color={isPast ? c.muted : c.ink} maxFontSizeMultiplier={1.2}>
        {jday(day)}
      </T>
      <T
        v={ground === 'leave' ? 'xs' : 'small'}
        center
        color={ink}
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        style={ground === 'leave' ? styles.word : styles.count}
      >
        {text}
      </T>
    </Press>
  );
}

const styles = StyleSheet.create({
  grid: { gap: 4 },
  week: { flexDirection: 'row', gap: 4 },
  column: { flex: 1 },
  day: { minHeight: 46, justifyContent: 'center', borderWidth: 1, borderRadius: radius.sm },
  word: { fontSize: 10, lineHeight: 21 },
  count: { fontFamily: font.bold },
});
