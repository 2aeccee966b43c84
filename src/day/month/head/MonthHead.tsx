import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/core/controls';
import { Card, Row } from '@/core/layout';
import { rows } from '@/core/reads';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { CalendarData } from '@/day/CalendarData';
import { monthStatus, planTitle } from '@/day/plans';
import { beside, monthNameOf } from './beside';
import { CycleStrip } from './CycleStrip';
import { Steps } from './Steps';

interface MonthHeadProps {
  data: CalendarData;
  /** The day that was asked for, while its answer is on the way or failed. */
  asked: string | undefined;
  empty: number;
  onDay: (day: string) => void;
}

/** Which plan it is and how it stands, with the way to others. */
export function MonthHead({ data, asked, empty, onDay }: MonthHeadProps) {
  const { month } = data;
  const cycles = rows(month.cycles);
  const isOtherMonth = !!asked && monthNameOf(asked) !== monthNameOf(data.day);
  const { label, tone } = monthStatus(month.plan?.status);
  // whoever is in a hurry goes on from the month that was asked for
  const prev = asked ? beside(asked, -1) : data.prev;
  const next = asked ? beside(asked, 1) : data.next;
  const current = asked
    ? cycles.findLast(({ first }) => first <= asked)?.key
    : cycles.find((cycle) => cycle.current)?.key;
  return (
    <Card>
      <Row>
        <IconButton small icon="chevron-right" label="ماه قبل" onPress={() => onDay(prev)} />
        <View style={styles.title}>
          <T v="title" center role="heading">
            {isOtherMonth ? `برنامه ${monthNameOf(asked)}` : planTitle(month)}
          </T>
          {!asked && (
            <Row wrap style={styles.badges}>
              <Badge label={label} tone={tone} />
              {!!month.plan?.late && <Badge label="با تأخیر" tone="amber" />}
            </Row>
          )}
        </View>
        <IconButton small icon="chevron-left" label="ماه بعد" onPress={() => onDay(next)} />
      </Row>
      {cycles.length > 1 && !isOtherMonth && <CycleStrip cycles={cycles} current={current} onDay={onDay} />}
      <Steps month={asked ? undefined : month} empty={empty} />
    </Card>
  );
}

const styles = StyleSheet.create({
  title: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.s1, minHeight: 54 },
  badges: { justifyContent: 'center' },
});
