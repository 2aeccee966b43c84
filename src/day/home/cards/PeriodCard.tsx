import { StyleSheet } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { num, pct } from '@/core/format';
import { toneColor } from '@/core/kpi';
import { Card, CardHeader, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { NotInForce, PaceBar, paceTone, SelectionBadge } from '@/periods/cards';
import { type PeriodProgress, periodWhen, span } from '@/periods/model';
import type { HomePlanning } from '../RepHome';
import { MonthTarget } from './MonthTarget';

const datesOf = ({ start, end }: Pick<HomePlanning, 'start' | 'end'>) =>
  start && end ? { start, end } : undefined;

/** The rep's planning period: how far its visits are, and what it still asks for. */
export function PeriodCard({ p }: { p: HomePlanning }) {
  const today = useToday();
  const { progress, month, todo, open, next } = p;
  const dates = datesOf(p);
  return (
    <Card tone={todo ? 'warn' : undefined}>
      <CardHeader title="دوره برنامه‌ریزی" href="/period" more="پزشکان دوره" />
      <Row>
        <T bold style={styles.grow}>
          {p.title}
        </T>
        <SelectionBadge status={p.status ?? ''} label={p.status_fa} />
      </Row>
      {dates && <T v="small" muted>{`${span(dates)} | ${periodWhen(dates, today)}`}</T>}
      {progress && progress.need > 0 && <Progress of={progress} />}
      {month && <MonthTarget t={month} />}
      {!!todo && (
        <>
          <Banner tone="amber" icon="gesture-tap">
            {todo}
          </Banner>
          <Button
            kind="primary"
            icon="target-account"
            title={open ? 'انتخاب پزشکان دوره' : 'پزشکان دوره'}
            onPress={() => openPage('/period')}
          />
        </>
      )}
      {next && <Next of={next} />}
    </Card>
  );
}

function Progress({ of }: { of: PeriodProgress }) {
  const { c } = useTheme();
  const { need, done, full, rate, expected, on_track, in_force } = of;
  const tone = paceTone(of);
  return (
    <>
      <Row>
        <T v="small" style={styles.grow}>
          {`${num(done)} از ${num(need)} ویزیت لازم | ${num(full)} پزشک کامل`}
        </T>
        <T bold color={toneColor(c, tone)}>
          {pct(rate)}
        </T>
      </Row>
      <PaceBar frac={rate} expected={expected / need} tone={tone} />
      {in_force === false ? (
        <NotInForce />
      ) : (
        <T v="small" muted>
          {`انتظار تا امروز ${num(expected)} ویزیت · ${on_track ? 'طبق برنامه' : 'عقب از برنامه'}`}
        </T>
      )}
    </>
  );
}

function Next({ of }: { of: NonNullable<HomePlanning['next']> }) {
  const dates = datesOf(of);
  return (
    <>
      <Row wrap>
        <T v="small" style={styles.shrink}>{`دوره بعد: ${of.title}${dates ? ` (از ${span(dates)})` : ''}`}</T>
        <SelectionBadge status={of.status ?? ''} label={of.status_fa} />
      </Row>
      {!!of.todo && (
        <>
          <Banner tone="amber" icon="calendar-arrow-right">
            {of.todo}
          </Banner>
          <Button
            kind="primary"
            icon="target-account"
            title="انتخاب پزشکان دوره بعد"
            onPress={() => openPage(`/period?pid=${of.id}`)}
          />
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 }, shrink: { flexShrink: 1 } });
