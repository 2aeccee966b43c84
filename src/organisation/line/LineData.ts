import type { GradeMap } from '@/periods/model';
import type { ProductLine } from '../ProductLine';

/** The answer of `/admin/lines/{id}`. */
export interface LineData {
  line: ProductLine;
  managers?: { id: number | string; name: string }[] | null;
  /** What a rep can do in a month where nobody says otherwise. */
  company_target: number;
  reps?: LineRep[] | null;
  visits?: LineVisits | null;
  products?: { name: string; active?: boolean | null; messages?: number | null }[] | null;
  /** Products that the reps have graded, while they belong to no line. */
  graded?: string[] | null;
  /** Automatic rules set for the line itself. */
  rules?: number | null;
}

export interface LineRep {
  id: number | string;
  name: string;
  active: boolean;
  t_visits?: number | null;
  /** The capacity is the rep's own. */
  t_own?: boolean | null;
}

/** How many visits a month a doctor of each grade needs in the line. */
export interface LineVisits {
  /** In order; the empty one stands for doctors without a grade. */
  grades: string[];
  /** Null while the line takes the company's numbers. */
  own?: GradeMap | null;
  company?: GradeMap | null;
  /** The line's managers can't change them. */
  locked?: boolean | null;
  can_edit?: boolean | null;
  can_lock?: boolean | null;
  /** Who changed them last, and when. */
  by?: string | null;
  at?: string | null;
  by_admin?: boolean | null;
}

/** The body that changes one thing of a line. Null returns to the company's numbers. */
export type LineSettings =
  { t_visits: number | null } | { visits: GradeMap | null } | { visits_lock: boolean };
