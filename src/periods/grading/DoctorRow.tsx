import { ListRow, Row } from '@/core/layout';
import { Badge } from '@/core/status';
import { Icon, T } from '@/core/text';
import { space } from '@/core/theme';
import { gradeInText, gradeKey } from '@/periods/model';
import type { GradingRow } from './GradingRow';

interface DoctorRowProps {
  row: GradingRow;
  /** A change was asked for on this page. */
  isRequested: boolean;
  last: boolean;
  onPress: () => void;
}

const gradesText = (grades: readonly (readonly [product: string, grade: string | null | undefined])[]) =>
  grades.map(([product, grade]) => `${product} ${gradeInText(grade)}`).join(' · ');

/** A doctor of the grading list. */
export function DoctorRow({ row, isRequested, last, onPress }: DoctorRowProps) {
  const given = Object.entries(row.grades ?? {}).flatMap(([product, one]) =>
    one?.grade ? [[product, one.grade] as const] : [],
  );
  const before = Object.entries(row.ranks ?? {}).filter(([, grade]) => grade);
  const isWaiting = isRequested || Object.keys(row.pending ?? {}).length > 0;
  const grade = gradeKey(row.grade);
  const about = [row.specialty, grade && grade !== 'KOL' && `گرید فعلی ${gradeInText(grade)}`].filter(
    Boolean,
  );
  return (
    <ListRow
      last={last}
      onPress={onPress}
      title={
        <Row gap={space.s1}>
          <T numberOfLines={1} style={{ flexShrink: 1 }}>
            {row.title}
          </T>
          {grade === 'KOL' && <Badge ltr tone="violet" label="KOL" />}
        </Row>
      }
      meta={
        <>
          {about.length > 0 && (
            <T v="small" muted numberOfLines={1}>
              {about.join(' · ')}
            </T>
          )}
          {(given.length > 0 || before.length > 0) && (
            <T v="small" muted numberOfLines={2}>
              {given.length > 0 ? `این دور: ${gradesText(given)}` : `رتبه پیشین: ${gradesText(before)}`}
            </T>
          )}
          {!given.length && (
            <T v="small" muted>
              این دور: هنوز گرید نداده‌اید
            </T>
          )}
        </>
      }
      end={
        <Row gap={space.s1}>
          {row.graded ? (
            <Badge tone="green" label="گرید شد" />
          ) : (
            isWaiting && <Badge tone="amber" label="منتظر تأیید مدیر" />
          )}
          <Icon name="chevron-left" size={18} />
        </Row>
      }
    />
  );
}
