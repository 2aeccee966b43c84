import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button, IconButton } from '@/core/controls';
import { Dot, useWide } from '@/core/data';
import { Disclosure } from '@/core/folding';
import { WEEK_FA, WEEK_SHORT } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { CalendarData } from '@/day/CalendarData';
import { DayCell, MARK_COLOURS } from './DayCell';
import type { DayMark } from './dayLook';

const LEGEND: readonly [DayMark, string][] = [
  ['planned', 'برنامه'],
  ['done', 'انجام‌شده'],
  ['missed', 'انجام‌نشده'],
  ['acts', 'فعالیت'],
  ['leave', 'مرخصی'],
  ['joined', 'همراهی در دابل ویزیت'],
];

interface MonthGridProps extends Pick<CalendarData, 'title' | 'cells' | 'stats' | 'holidays' | 'day'> {
  onDay: (day: string) => void;
  onPrev: () => void;
  onNext: () => void;
  /** Another month is on its way; this one can still be left. */
  busy?: boolean;
}

/** A month in weeks from Saturday, with a dot for each kind of work on a day. */
export function MonthGrid(props: MonthGridProps) {
  const { title, cells, stats, day: selected, holidays, onDay, onPrev, onNext, busy = false } = props;
  const today = useToday();
  const wide = useWide(900);
  const weeks = Array.from({ length: Math.ceil(cells.length / 7) }, (_, row) =>
    WEEK_FA.map((name, column) => ({ name, day: cells[row * 7 + column] })),
  );
  return (
    <Card>
      <Row>
        <IconButton icon="chevron-right" label="ماه قبل" onPress={onPrev} />
        <T v="title" center role="heading" style={styles.title}>
          {title}
        </T>
        <IconButton icon="chevron-left" label="ماه بعد" onPress={onNext} />
        <Button small title="امروز" onPress={() => onDay(today)} />
      </Row>
      <View aria-busy={busy} style={[styles.grid, busy && styles.busy]}>
        <View aria-hidden style={styles.week}>
          {(wide ? WEEK_FA : WEEK_SHORT).map((name) => (
            <T key={name} v="xs" muted center style={styles.weekday}>
              {name}
            </T>
          ))}
        </View>
        {weeks.map((week, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a month's weeks have no other name
          <View key={row} style={styles.week}>
            {week.map(({ name, day }) => (
              <View key={name} style={styles.column}>
                {day && (
                  <DayCell
                    day={day}
                    stats={stats?.[day]}
                    holiday={holidays?.[day]}
                    today={today}
                    isSelected={day === selected}
                    wide={wide}
                    onPress={() => onDay(day)}
                  />
                )}
              </View>
            ))}
          </View>
        ))}
      </View>
      <Legend />
    </Card>
  );
}

function Legend() {
  const { c } = useTheme();
  return (
    <Disclosure summary="راهنمای رنگ‌ها">
      <Row wrap gap={12}>
        {LEGEND.map(([mark, label]) => (
          <Row key={mark} gap={6}>
            <Dot size={6} color={c[MARK_COLOURS[mark]]} />
            <T v="small">{label}</T>
          </Row>
        ))}
      </Row>
      <T v="small" muted>
        روز با شماره قرمز تعطیل است؛ برنامه خودکار در آن ویزیت نمی‌گذارد.
      </T>
    </Disclosure>
  );
}

const styles = StyleSheet.create({
  title: { flex: 1 },
  grid: { gap: 4 },
  busy: { opacity: 0.4 },
  week: { flexDirection: 'row', gap: 4 },
  weekday: { flex: 1 },
  column: { flex: 1 },
});
