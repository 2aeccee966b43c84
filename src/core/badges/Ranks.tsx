import { Badge } from '@/core/status';

/** A doctor's grade, as any list of customers has it. */
export interface Graded {
  badge?: string | null;
  rank?: string | null;
}

export function Ranks({ d }: { d: Graded }) {
  const grade = d.badge || d.rank;
  return grade ? <Badge label={grade} tone={grade === 'KOL' ? 'red' : 'blue'} ltr /> : null;
}
