import { Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { space } from '@/core/theme';
import { GRADE_TONE, gradeKey, gradeLabel } from '@/periods/model';

interface GradeBadgeProps {
  grade?: string | null;
  kol?: boolean | null;
}

/** A doctor's grade; KOL is one of its own, or stands beside another. */
export function GradeBadge({ grade, kol }: GradeBadgeProps) {
  const key = gradeKey(grade);
  return (
    <Row gap={space.s1}>
      <Badge label={gradeLabel(grade)} tone={GRADE_TONE[key]} ltr={!!key} />
      {!!kol && key !== 'KOL' && <Badge label="KOL" tone="red" ltr />}
    </Row>
  );
}
