import type { GradingRow } from './GradingRow';

/** Where a grade stands on the company's scale: with three grades, A+ counts as A. Null for none. */
export function onScale(grade: string | null | undefined, scale: readonly string[]): string | null {
  if (!grade) return null;
  const plain = grade.replace('+', '');
  return scale.includes(grade) ? grade : scale.includes(plain) ? plain : null;
}

/** What a doctor can be graded for: also products that the line has stopped grading. */
export const productsOf = (
  { grades, ranks }: Pick<GradingRow, 'grades' | 'ranks'>,
  products: readonly string[],
): string[] => [...new Set([...Object.keys(grades ?? {}), ...Object.keys(ranks ?? {}), ...products])];
