import { StyleSheet, View } from 'react-native';
import { level } from '@/core/data';
import { fa, pct, WEEK_FA } from '@/core/format';
import { toneColor } from '@/core/kpi';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { jday } from '@/day/plans';
import type { TeamWeek } from '../TeamCalendar';
import { columnGround } from './columnGround';
import { DayCell } from './DayCell';

interface WeekProps {
  rows: readonly TeamWeek[];
  days: readonly string[];
  today: string;
}

/** A week in letters and numbers, for a phone. */
export function PhoneWeek({ rows, days, today }: WeekProps) {
  const { c } = useTheme();
  return (
    <View style={styles.table}>
      <View style={[styles.row, styles.head, { borderBottomColor: c.line }]}>
        <T v="xs" muted style={styles.name}>
          مدرپ
        </T>
        {days.map((day, at) => (
          <View key={day} style={[styles.day, columnGround(c, day, today)]}>
            <T v="xs" center muted={day !== today} bold={day === today} maxFontSizeMultiplier={1.1}>
              {WEEK_FA[at]?.[0]}
            </T>
            <T v="xs" center muted={day !== today} maxFontSizeMultiplier={1.1}>
              {jday(day)}
            </T>
          </View>
        ))}
      </View>
      {rows.map((row) => (
        <View key={row.rep.id} style={[styles.row, styles.rep, { borderBottomColor: c.line2 }]}>
          <Press role="link" style={styles.name} onPress={() => openPage(`/calendar?rep=${row.rep.id}`)}>
            <T v="small" bold color={c.blue} numberOfLines={3} maxFontSizeMultiplier={1.1}>
              {row.rep.name}
            </T>
            <T v="xs" muted numberOfLines={1} maxFontSizeMultiplier={1.1}>
              <T v="xs" color={toneColor(c, level(row.adh?.rate ?? 0, 0.85, 0.7))}>
                {pct(row.adh?.rate)}
              </T>
              {` · ${fa(row.ahead ?? 0)} روز`}
            </T>
          </Press>
          {days.map((day, at) => (
            <Press
              key={day}
              role="link"
              aria-label={`${row.rep.name}، ${WEEK_FA[at]} ${jday(day)}`}
              onPress={() => openPage(`/calendar?rep=${row.rep.id}&d=${day}`)}
              style={({ pressed }) => [styles.day, columnGround(c, day, today), pressed && styles.pressed]}
            >
              <DayCell cell={row.cells?.[at]} day={day} today={today} compact off={!!row.off?.[at]} />
            </Press>
          ))}
        </View>
      ))}
      <T v="xs" muted style={styles.legend}>
        زیر نام: اجرای برنامه ۳۰ روز · روز‌های برنامه‌ریزی‌شده از ۵ روز آینده
      </T>
    </View>
  );
}

const styles = StyleSheet.create({
  // every bit of width counts beside the names
  table: { marginHorizontal: -space.s2 },
  row: { flexDirection: 'row', borderBottomWidth: 1 },
  head: { minHeight: 40, alignItems: 'stretch' },
  rep: { minHeight: 58 },
  name: { width: 104, justifyContent: 'center', alignSelf: 'center', paddingEnd: 4, paddingVertical: 4 },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  legend: { paddingTop: 8 },
});
