import { GRADES, gradeKey } from '@/periods/model';
import { fold, titleOf } from '@/services/customers';
import type { DoctorRow } from './DoctorRow';

/** How many doctors have each grade. */
export function countGrades(rows: readonly Pick<DoctorRow, 'grade'>[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { grade } of rows) counts[gradeKey(grade)] = (counts[gradeKey(grade)] ?? 0) + 1;
  return counts;
}

/** The grades that there is a choice of: none while all doctors have the same one. */
export function offeredGrades(byGrade: Record<string, number>): string[] {
  const present = GRADES.filter((grade) => byGrade[grade]);
  return present.length > 1 ? present : [];
}

interface DoctorFilter<Row> {
  grade?: string | null;
  text?: string;
  test?: (row: Row) => boolean;
}

export function filterDoctors<Row extends DoctorRow>(
  rows: readonly Row[],
  { grade, text, test }: DoctorFilter<Row>,
): Row[] {
  const wanted = fold(text);
  const holds = (words: string | null | undefined) => fold(words).includes(wanted);
  return rows.filter(
    (row) =>
      (grade == null || gradeKey(row.grade) === grade) &&
      (!wanted ||
        holds(titleOf({ ctype: 'doctor', name: row.name })) ||
        holds(row.specialty) ||
        holds(row.city)) &&
      (!test || test(row)),
  );
}
