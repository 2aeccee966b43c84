import { StyleSheet, View } from 'react-native';
import { Dot } from '@/core/data';
import { isFriday } from '@/core/format';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { font, type Palette, radius, useTheme } from '@/core/theme';
import type { DayStats } from '@/day/CalendarData';
import { jday } from '@/day/plans/jday';
import { type DayMark, dayLook } from './dayLook';

export const MARK_COLOURS = {
  leave: 'teal',
  done: 'green',
  planned: 'blue',
  missed: 'red',
  acts: 'violet',
  joined: 'accent',
} as const satisfies Record<DayMark, keyof Palette>;

interface DayCellProps {
  day: string;
  stats: DayStats | null | undefined;
  holiday: string | undefined;
  today: string;
  isSelected: boolean;
  /** There is room for words. */
  wide: boolean;
  onPress: () => void;
}

export function DayCell(props: DayCellProps) {
  const { day, stats, holiday, today, isSelected, wide, onPress } = props;
  const { c } = useTheme();
  const { marks, caption, spoken } = dayLook(day, stats, holiday, today);
  const isToday = day === today;
  const isPast = day < today;
  const ground = stats?.leave ? c.tealSoft : isFriday(day) || holiday ? c.surface2 : c.surface;
  // the circle of today is light in both themes
  const ink = isToday ? c.onAccent : holiday ? c.red : isPast ? c.muted : c.ink;
  return (
    <Press
      role="button"
      aria-label={spoken}
      aria-selected={isSelected}
      onPress={onPress}
      style={({ pressed }) => [
        styles.cell,
        { minHeight: wide ? 72 : 56 },
        isSelected
          ? { borderWidth: 2, borderColor: c.blue, backgroundColor: c.blueSoft }
          : { borderWidth: 1, borderColor: c.line2, backgroundColor: ground },
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.number, isToday && { backgroundColor: c.brandCyan }]}>
        <T v="small" color={ink} maxFontSizeMultiplier={1.2} style={!isPast && styles.bold}>
          {jday(day)}
        </T>
      </View>
      <View style={styles.marks}>
        {marks.map((mark) => (
          <Dot key={mark} size={6} color={c[MARK_COLOURS[mark]]} />
        ))}
      </View>
      {wide && (
        <T v="xs" muted center numberOfLines={1}>
          {caption}
        </T>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  cell: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderRadius: radius.sm,
  },
  pressed: { opacity: 0.7 },
  number: { minWidth: 26, height: 26, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  bold: { fontFamily: font.bold },
  marks: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 2, minHeight: 6 },
});
