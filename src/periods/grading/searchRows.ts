import { fold } from '@/services/customers';
import type { GradingRow } from './GradingRow';

/** By name or specialty, in whichever letters. */
export function searchRows(rows: readonly GradingRow[], text: string): readonly GradingRow[] {
  const wanted = fold(text);
  if (!wanted) return rows;
  return rows.filter(({ title, specialty }) =>
    [title, specialty].some((words) => fold(words).includes(wanted)),
  );
}
