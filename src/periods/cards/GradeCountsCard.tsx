import { StyleSheet, View } from 'react-native';
import { fa, num } from '@/core/format';
import { Card, CardHeader, Row } from '@/core/layout';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import {
  countOf,
  GRADES,
  gradeKey,
  limitsText,
  type Period,
  type SelectionCounts,
  visitsOf,
} from '@/periods/model';
import { GradeBadge } from './GradeBadge';

interface GradeCountsCardProps {
  counts: SelectionCounts;
  period: Period;
  /** The grades in use. */
  grades?: readonly string[] | null;
  title?: string;
}

/** The chosen doctors by grade, against the period's limits. */
export function GradeCountsCard({
  counts,
  period,
  grades,
  title = 'پزشکان انتخاب‌شده',
}: GradeCountsCardProps) {
  const { c } = useTheme();
  const { text, below, above } = limitsText(period, counts.n);
  return (
    <Card>
      <CardHeader title={title} />
      <T v="small" bold color={below || above ? c.red : undefined}>
        {text}
      </T>
      {below && <T v="small" color={c.red}>{`برای ارسال دست‌کم ${num(period.min_doctors)} پزشک لازم است.`}</T>}
      {above && <T v="small" color={c.red}>{`بیش از ${num(period.max_doctors)} پزشک انتخاب نمی‌شود.`}</T>}
      <Row wrap>
        {shownGrades(counts, period, grades).map((grade) => (
          <View key={grade} style={[styles.tile, { borderColor: c.line }]}>
            <Row style={styles.head}>
              <GradeBadge grade={grade} />
              <T v="title">{num(countOf(counts.by_grade, grade))}</T>
            </Row>
            <T v="xs" muted>{`هر یک ${fa(visitsOf(period.visits, grade))} ویزیت`}</T>
          </View>
        ))}
      </Row>
      <T v="small" muted>{`${num(counts.need)} ویزیت لازم در دوره`}</T>
    </Card>
  );
}

/** A grade with chosen doctors always shows; one without them only while it is in use and gets visits. */
export function shownGrades(
  counts: Pick<SelectionCounts, 'by_grade'>,
  { visits }: Pick<Period, 'visits'>,
  grades?: readonly string[] | null,
): string[] {
  const isUsed = (grade: string) => !grades || grades.some((used) => gradeKey(used) === grade);
  return GRADES.filter(
    (grade) => countOf(counts.by_grade, grade) || ((visits?.[grade] ?? 0) > 0 && isUsed(grade)),
  );
}

const styles = StyleSheet.create({
  head: { justifyContent: 'space-between' },
  tile: {
    flexGrow: 1,
    flexBasis: 84,
    minWidth: 84,
    gap: 2,
    padding: space.s2,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
});
