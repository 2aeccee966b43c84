import { StyleSheet } from 'react-native';
import { Button } from '@/core/controls';
import { fa, pct, ratio } from '@/core/format';
import { Meter } from '@/core/kpi';
import { Card, Row } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import type { MonthBlock } from '@/day/CalendarData';
import { coverageLevel, monthStatus, planNoun } from '@/day/plans';
import { planHref } from '../planHref';
import { wholeSummary } from '../wholeSummary';

interface MonthPlanCardProps {
  month: MonthBlock;
  /** The calendar's. */
  day: string;
  /** Whom a manager looks at; none for reps. */
  rep?: string | null;
}

/** How the month's plan stands, and the way to it. */
export function MonthPlanCard({ month, day, rep }: MonthPlanCardProps) {
  const { plan, cycle } = month;
  const { coverage, visits, days_planned, work_days, holidays } = wholeSummary(month);
  const { label, tone } = monthStatus(plan?.status);
  const isSent = plan?.status === 'submitted';
  const isOpen = plan?.status !== 'approved' && !isSent;
  const waits = !!month.open && (rep ? isSent : isOpen);
  const title = rep ? isSent && 'بازبینی و تأیید برنامه' : waits && 'برنامه‌ریزی و ارسال برای تأیید';
  return (
    <Card>
      <Row wrap>
        <T v="title" role="heading" style={styles.title}>
          {cycle?.title || `برنامه ماهانه ${month.name}`}
        </T>
        <Badge label={label} tone={tone} />
        {!!plan?.late && <Badge label="با تأخیر" tone="amber" />}
        <T v="small" muted style={styles.end}>{`پوشش ${pct(coverage)}`}</T>
      </Row>
      <Meter frac={coverage} tone={coverageLevel(coverage)} />
      <T v="small" muted>
        {[
          `${fa(visits)} ویزیت`,
          `${ratio(fa(days_planned), fa(work_days))} روز کاری برنامه‌دار`,
          holidays ? `${fa(holidays)} تعطیل` : '',
        ]
          .filter(Boolean)
          .join(' | ')}
      </T>
      <Button
        icon="calendar-check"
        title={title || `برنامه‌ریزی ${planNoun(month)}`}
        kind={waits ? 'primary' : 'default'}
        onPress={() => openPage(planHref(day, rep))}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  title: { flexShrink: 1 },
  end: { marginStart: 'auto' },
});
