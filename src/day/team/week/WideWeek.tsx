import { StyleSheet, View } from 'react-native';
import { level } from '@/core/data';
import { fa, g2j, JMONTHS, partsOf, pct, WEEK_FA } from '@/core/format';
import { Meter } from '@/core/kpi';
import { SideScroll } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { TeamWeek } from '../TeamCalendar';
import { columnGround } from './columnGround';
import { DayCell } from './DayCell';

interface WeekProps {
  rows: readonly TeamWeek[];
  days: readonly string[];
  today: string;
}

const MIN_WIDTH = 632;

const monthDay = (day: string) => {
  const [, month, date] = g2j(...partsOf(day));
  return `${fa(date)} ${JMONTHS[month - 1]}`;
};

const aheadTone = (days: number) => (days >= 4 ? 'green' : days >= 2 ? 'amber' : 'red');

/** A week as a table, with the names fixed beside it. */
export function WideWeek({ rows, days, today }: WeekProps) {
  const { c } = useTheme();
  const line = { borderBottomColor: c.line2 };
  return (
    <View style={styles.table}>
      <View style={styles.names}>
        <View style={[styles.line, styles.head, line]}>
          <T v="xs" muted>
            مدرپ
          </T>
        </View>
        {rows.map(({ rep }) => (
          <Press
            key={rep.id}
            role="link"
            onPress={() => openPage(`/calendar?rep=${rep.id}`)}
            style={[styles.name, line]}
          >
            <T v="small" bold color={c.blue} numberOfLines={1}>
              {rep.name}
            </T>
            <T v="xs" muted numberOfLines={1}>
              {rep.area}
            </T>
          </Press>
        ))}
      </View>
      <View style={styles.days}>
        <SideScroll width={MIN_WIDTH}>
          <View style={styles.inner}>
            <View style={[styles.line, styles.head, line]}>
              {days.map((day, at) => (
                <View key={day} style={[styles.day, columnGround(c, day, today)]}>
                  <T v="xs" center bold={day === today}>
                    {WEEK_FA[at]}
                  </T>
                  <T v="xs" center muted>
                    {monthDay(day)}
                  </T>
                </View>
              ))}
              <T v="xs" muted center style={styles.sum}>
                اجرا ۳۰ روز
              </T>
              <T v="xs" muted center style={styles.sum}>
                برنامه ۵ روز آینده
              </T>
            </View>
            {rows.map(({ rep, cells, off, adh, ahead }) => (
              <View key={rep.id} style={[styles.line, styles.row, line]}>
                {days.map((day, at) => (
                  <Press
                    key={day}
                    role="link"
                    aria-label={`${rep.name}، ${WEEK_FA[at]} ${monthDay(day)}`}
                    onPress={() => openPage(`/calendar?rep=${rep.id}&d=${day}`)}
                    style={({ pressed }) => [
                      styles.day,
                      columnGround(c, day, today),
                      pressed && styles.pressed,
                    ]}
                  >
                    <DayCell cell={cells?.[at]} day={day} today={today} compact={false} off={!!off?.[at]} />
                  </Press>
                ))}
                <View style={[styles.sum, styles.padded]}>
                  <Meter frac={adh?.rate} tone={level(adh?.rate ?? 0, 0.85, 0.7)} />
                  <T v="xs" center>
                    {pct(adh?.rate)}
                  </T>
                </View>
                <View style={[styles.sum, styles.middle]}>
                  <Badge label={`${fa(ahead ?? 0)} روز`} tone={aheadTone(ahead ?? 0)} />
                </View>
              </View>
            ))}
          </View>
        </SideScroll>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  table: { flexDirection: 'row' },
  names: { width: 132 },
  days: { flex: 1 },
  inner: { minWidth: MIN_WIDTH },
  line: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  head: { height: 48 },
  row: { height: 58 },
  name: { height: 58, justifyContent: 'center', borderBottomWidth: 1, paddingEnd: space.s2 },
  day: { flex: 1, minWidth: 64, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  sum: { flex: 1.4, minWidth: 92 },
  padded: { gap: 4, paddingHorizontal: space.s2 },
  middle: { alignItems: 'center' },
  pressed: { opacity: 0.5 },
});
