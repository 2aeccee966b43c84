import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useToday } from '@/core/clock';
import { daysBetween, fa, jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { type Period, periodWhen, type SelectionState, span } from '@/periods/model';
import { LineBadge } from './LineBadge';
import { SelectionBadge } from './SelectionBadge';

interface PeriodHeadProps {
  p: Period;
  /** Of the rep's selection. */
  state?: SelectionState | null;
  children?: ReactNode;
}

/** What a period is, and until when its doctors can be chosen. */
export function PeriodHead({ p, state, children }: PeriodHeadProps) {
  const { c } = useTheme();
  const today = useToday();
  const left = daysBetween(today, p.select_end);
  const isClose = left >= 0 && left <= 3;
  return (
    <Card>
      <Row>
        <Icon name="target-account" color={c.brand} />
        <T v="title" role="heading" style={styles.grow}>
          {p.title}
        </T>
        {state && <SelectionBadge status={state.status} label={state.status_fa} />}
      </Row>
      <Row wrap>
        <T v="small" muted>{`${span(p)} | ${fa(p.days)} روز | ${periodWhen(p, today)}`}</T>
        <LineBadge line={p.line} />
      </Row>
      <Row>
        <Icon name="calendar-clock" color={left < 0 ? c.muted : isClose ? c.amber : c.blue} />
        <T v="small" color={isClose ? c.amber : undefined} style={styles.grow}>
          {deadlineText(jdate(p.select_end), left)}
        </T>
      </Row>
      {children}
    </Card>
  );
}

function deadlineText(day: string, left: number): string {
  if (left < 0) return `مهلت انتخاب پزشکان (${day}) گذشته است.`;
  if (!left) return `امروز (${day}) آخرین روز انتخاب پزشکان است.`;
  return `مهلت انتخاب پزشکان: ${day} | ${fa(left)} روز مانده`;
}

const styles = StyleSheet.create({ grow: { flex: 1 } });
