import { GRADE_ORDER, ltr } from '@/core/format';
import type { ToneName } from '@/core/theme';

/** The best first; the empty key stands for no grade. */
export const GRADES: readonly string[] = [...GRADE_ORDER, ''];

/**
 * Numbers by grade. What has no grade stands under the empty key in a period's visits, and under "-" in counts: read
 * them with `visitsOf` and `countOf`.
 */
export type GradeMap = Record<string, number | null>;

export const GRADE_TONE: Record<string, ToneName> = {
  KOL: 'red',
  'A+': 'blue',
  A: 'blue',
  'B+': 'teal',
  B: 'teal',
  C: 'violet',
};

/** One key for no grade, whichever of "", "-" and null the server sent. */
export const gradeKey = (grade: string | null | undefined): string => (grade && grade !== '-' ? grade : '');

export const gradeLabel = (grade: string | null | undefined): string => gradeKey(grade) || 'بدون گرید';

/** The same inside a sentence, where the sign of "B+" would change sides. */
export const gradeInText = (grade: string | null | undefined): string =>
  gradeKey(grade) ? ltr(gradeKey(grade)) : gradeLabel(grade);

/** How many visits a doctor of this grade needs in the period; 0 is a number of its own. */
export const visitsOf = (visits: GradeMap | null | undefined, grade: string | null | undefined): number =>
  visits?.[gradeKey(grade)] ?? visits?.[''] ?? 1;

export const countOf = (counts: GradeMap | null | undefined, grade: string | null | undefined): number =>
  counts?.[gradeKey(grade) || '-'] ?? 0;
