import { StyleSheet } from 'react-native';
import { useToday } from '@/core/clock';
import { daysBetween, fa, jdate, num, pct } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { GradingAnswer } from './GradingRow';

interface RoundCardProps {
  round: NonNullable<GradingAnswer['round']>;
  graded: number;
  total: number;
}

/** The open round, and how far the rep is. */
export function RoundCard({ round, graded, total }: RoundCardProps) {
  const { c } = useTheme();
  // the last day counts as one
  const left = daysBetween(useToday(), round.end) + 1;
  const share = total ? graded / total : 0;
  return (
    <Card>
      <Row>
        <Icon name="star-check-outline" color={c.green} />
        <T v="title" role="heading" style={styles.grow}>
          {round.title}
        </T>
        {!!round.line && <Badge tone="blue" label={round.line} />}
      </Row>
      <Row wrap>
        <T v="small" muted>{`${jdate(round.start)} تا ${jdate(round.end)}`}</T>
        <Badge
          tone={left <= 3 ? 'amber' : 'neutral'}
          label={left <= 1 ? 'امروز آخرین روز است' : `${fa(left)} روز مانده`}
        />
      </Row>
      <Row>
        <T v="small" style={styles.grow}>
          {`${num(graded)} از ${num(total)} پزشک فهرست گرید این دوره گرید شد`}
        </T>
        <T bold>{pct(share)}</T>
      </Row>
      <Meter frac={share} tone={share >= 1 ? 'ok' : undefined} />
      <T v="small" muted>
        فهرست گرید: پزشکان هدف فعلی، به‌اضافه پزشکانی که در دوره برنامه‌ریزی انتخاب کرده‌اید
      </T>
    </Card>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 } });
