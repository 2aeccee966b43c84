import { StyleSheet } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { jdate, num } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { PlanPeriod } from '@/day/CalendarData';
import { SelectionBadge } from '@/periods/cards';
import { type PeriodProgress, periodWhen, span } from '@/periods/model';

interface PeriodCardProps {
  p: PlanPeriod;
  isRep: boolean;
}

/** The planning period that the month lies in, and what it still asks of the rep. */
export function PeriodCard({ p, isRep }: PeriodCardProps) {
  const { c } = useTheme();
  const today = useToday();
  const { progress, todo, next } = p;
  return (
    <Card style={[styles.marked, { borderStartColor: c.brand }]}>
      <Row>
        <Icon name="target-account" color={c.brand} />
        <T v="title" role="heading" numberOfLines={1} style={styles.grow}>
          {p.title}
        </T>
        {p.status_fa && <SelectionBadge status={p.status ?? ''} label={p.status_fa} />}
      </Row>
      <T v="small" muted>{`${span(p)} | ${periodWhen(p, today)}`}</T>
      {progress && progress.need > 0 && <Progress of={progress} />}
      {!!todo && (
        <T v="small" color={c.amber}>
          {todo}
        </T>
      )}
      {next &&
        (next.todo ? (
          <T v="small" color={c.amber}>
            {next.todo}
          </T>
        ) : (
          <T v="small" muted>
            {`دوره بعد: ${next.title} (از ${jdate(next.start)})${next.status_fa ? ` | ${next.status_fa}` : ''}`}
          </T>
        ))}
      {isRep && (
        <Row wrap>
          <Button
            small
            icon="account-search-outline"
            title="برنامه دوره"
            kind={todo ? 'primary' : 'default'}
            onPress={() => openPage('/period')}
          />
          {next?.todo && (
            <Button
              small
              kind="primary"
              icon="calendar-arrow-right"
              title="دوره بعد"
              onPress={() => openPage(`/period?pid=${next.id}`)}
            />
          )}
        </Row>
      )}
    </Card>
  );
}

function Progress({ of: { need, done, expected, rate, on_track } }: { of: PeriodProgress }) {
  const { c } = useTheme();
  return (
    <>
      <Meter frac={rate} tone={on_track ? 'ok' : 'warn'} />
      <T v="small" muted>
        {`${num(done)} از ${num(need)} ویزیت لازم دوره`}
        <T v="small" color={on_track ? c.green : c.amber}>
          {on_track ? ' · طبق برنامه' : ` · تا امروز ${num(expected)} انتظار می‌رفت`}
        </T>
      </T>
    </>
  );
}

const styles = StyleSheet.create({ marked: { borderStartWidth: 3 }, grow: { flex: 1 } });
