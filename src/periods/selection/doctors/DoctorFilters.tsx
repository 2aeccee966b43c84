import type { ReactNode } from 'react';
import { Chip, Field } from '@/core/controls';
import { Row } from '@/core/layout';
import { gradeLabel } from '@/periods/model';
import { offeredGrades } from './filterDoctors';
import type { DoctorFilterHandle } from './useDoctorFilter';

interface DoctorFiltersProps {
  f: Pick<DoctorFilterHandle<unknown>, 'grade' | 'setGrade' | 'text' | 'setText' | 'byGrade'>;
  /** Rows of the whole list. */
  size: number;
  /** Chips of the caller. */
  extra?: ReactNode;
}

/** A shorter list is read faster than searched. */
const SHORT = 12;

export function DoctorFilters({ f, size, extra }: DoctorFiltersProps) {
  const grades = offeredGrades(f.byGrade);
  return (
    <>
      {(size > SHORT || !!f.text) && (
        <Field
          placeholder="جستجوی نام، تخصص یا شهر"
          autoCorrect={false}
          value={f.text}
          onChangeText={f.setText}
        />
      )}
      {(grades.length > 0 || !!extra) && (
        <Row wrap>
          {grades.length > 0 && (
            <Chip label="همه" n={size} on={f.grade === null} onPress={() => f.setGrade(null)} />
          )}
          {grades.map((grade) => (
            <Chip
              key={grade}
              label={gradeLabel(grade)}
              ltr={!!grade}
              n={f.byGrade[grade]}
              on={f.grade === grade}
              onPress={() => f.setGrade(grade)}
            />
          ))}
          {extra}
        </Row>
      )}
    </>
  );
}
