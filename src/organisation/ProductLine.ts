import { withFigures } from '@/core/reads';

/**
 * A product line. No answer has every field. Reps, periods, grading rounds, evaluation forms and products name their line
 * by its name, which the server writes anew there when it changes.
 */
export interface ProductLine {
  id: number;
  name: string;
  /** The business unit that it belongs to. */
  unit?: string | null;
  /** An inactive line leaves the lists; what was recorded for it stays. */
  active?: boolean | null;
  reps?: number | null;
  /** Automatic rules set for the line itself. */
  rules?: number | null;
  products?: number | null;
  /** Products that the line's reps have graded, while none belongs to it. */
  guessed?: number | null;
  managers?: { id: number | string; name: string }[] | null;
  /** What each of its reps can do in a month; null for the company's number. */
  t_visits?: number | null;
}

/** The line with its counts, which may come as texts. */
export const wholeLine = (line: ProductLine): ProductLine =>
  withFigures(line, ['reps', 'rules', 'products', 'guessed', 't_visits']);

/** After a change to a manager, or to which lines there are. */
export const ORG_CHANGED = ['/admin/org', '/admin/lines', '/admin/reps', '/admin/home', '/me'] as const;

/** After a change of a line's name, by which much else names it. */
export const LINES_CHANGED = [
  '/admin/lines',
  '/admin/auto-rules',
  '/admin/reps',
  '/admin/grade-rules',
  '/admin/periods',
  ...ORG_CHANGED,
] as const;
