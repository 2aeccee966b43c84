import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '@/core/clock';
import { Button } from '@/core/controls';
import { Fold } from '@/core/folding';
import { daysBetween, fa, jdate, num, pct } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { GradeChips, LineBadge, PaceBar, paceTone, SelectionBadge } from '@/periods/cards';
import { GRADES, gradeKey, periodPhase, span, visitsOf } from '@/periods/model';
import { COUNT_FA, deadlineText, limitsLine, overall, PHASE_FA } from './cardTexts';
import type { PeriodRow } from './PeriodsAdmin';
import { RepRows } from './RepRows';

interface PeriodCardProps {
  row: PeriodRow;
  grades: readonly string[];
  canEdit: boolean;
  /** The selection of a rep that waits for the viewer. */
  waiting: (rep: number) => number | undefined;
  /** From now on it doesn't grow by itself. */
  onWhole: () => void;
  onEdit: () => void;
  onDelete: () => unknown;
  isDeleting: boolean;
}

/** One period, with how far the reps are. */
export function PeriodCard({ row, grades, canEdit, waiting, onWhole, ...actions }: PeriodCardProps) {
  const { c } = useTheme();
  const today = useToday();
  const { period, reps } = row;
  const phase = periodPhase(period, today);
  const left = daysBetween(today, period.select_end);
  const limits = limitsLine(period);
  const used = grades.map(gradeKey);
  const isFolded = !reps.length || phase === 'ended';
  const tell = useEffectEvent(onWhole);
  useEffect(() => {
    if (isFolded) tell();
  }, [isFolded]);
  return (
    <Card>
      <Row>
        <Icon name="target-account" color={phase === 'current' ? c.green : c.muted} />
        <T v="title" role="heading" style={styles.grow}>
          {period.title}
        </T>
        <Badge {...PHASE_FA[phase]} />
      </Row>
      <Row wrap>
        <T v="small" muted>{`${span(period)} | ${fa(period.days)} روز`}</T>
        <LineBadge line={period.line} />
      </Row>
      <T v="small" color={row.open && left <= 3 ? c.amber : undefined}>
        {deadlineText(jdate(period.select_end), left, row.open, phase)}
      </T>
      <T v="small" muted>
        {limits}
      </T>
      <GradeChips
        label="ویزیت لازم:"
        values={GRADES.filter((grade) => used.includes(grade)).map((grade) => [
          grade,
          visitsOf(period.visits, grade),
        ])}
      />
      {reps.length > 0 && (
        <Row wrap>
          {COUNT_FA.filter(([status]) => row.counts[status]).map(([status, label]) => (
            <SelectionBadge key={status} status={status} label={`${label} ${fa(row.counts[status])}`} />
          ))}
        </Row>
      )}
      {row.need > 0 && <Overall row={row} isCurrent={phase === 'current'} />}
      {reps.length > 0 ? (
        <Fold title="مدرپ‌ها" n={reps.length} open={!isFolded}>
          <RepRows reps={reps} waiting={waiting} onWhole={onWhole} />
        </Fold>
      ) : (
        <T v="small" muted>
          مدرپی در این دوره نیست.
        </T>
      )}
      {!canEdit && !!row.by_admin && (
        <T v="small" muted>
          این دوره را واحد برنامه‌ریزی باز کرده است؛ ویرایش و حذف آن با واحد برنامه‌ریزی است.
        </T>
      )}
      {canEdit && (
        <Row wrap>
          <Button small icon="pencil-outline" title="ویرایش" onPress={actions.onEdit} />
          <Button
            small
            kind="ghost"
            icon="delete-outline"
            title="حذف دوره"
            busy={actions.isDeleting}
            onPress={actions.onDelete}
          />
        </Row>
      )}
    </Card>
  );
}

function Overall({ row, isCurrent }: { row: PeriodRow; isCurrent: boolean }) {
  const { need, done } = row;
  const { expected, share } = overall(row);
  return (
    <View style={styles.overall}>
      <Row>
        <T v="small" style={styles.grow}>
          {`پیشرفت کل (انتخاب‌های تأییدشده): ${num(done)} از ${num(need)} ویزیت لازم`}
        </T>
        <T bold>{pct(share)}</T>
      </Row>
      <PaceBar frac={share} expected={expected / need} tone={paceTone({ done, expected })} />
      {isCurrent && <T v="small" muted>{`خط کوچک روی نوار: انتظار تا امروز، ${num(expected)} ویزیت`}</T>}
    </View>
  );
}

const styles = StyleSheet.create({
  grow: { flex: 1 },
  overall: { gap: 6 },
});
