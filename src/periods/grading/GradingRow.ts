import type { ProductGrade } from '@/customers/Customer';
import type { GradeItem } from '@/customers/CustomerLine';
import type { GradingRound } from '@/periods/rounds/GradingRound';
import type { CustomerRef } from '@/services/customers';

/** A doctor of a rep's grading list. */
export interface GradingRow {
  id: CustomerRef;
  title: string;
  specialty?: string | null;
  /** The overall grade; missing only where the row was made from the doctor's page, which has `rank` instead. */
  grade?: string | null;
  rank?: string | null;
  kol?: boolean | 0 | 1 | null;
  /** By product: what was given, and the grades from before. */
  grades?: Record<string, ProductGrade> | null;
  ranks?: Record<string, string | null> | null;
  /** By product: the rep's change that waits for the manager. */
  pending?: Record<string, PendingGrade> | null;
  /** In the open round. */
  graded?: boolean | null;
}

export type PendingGrade = Pick<ProductGrade, 'grade' | 'kol'>;

/** "doctor": one KOL answer for the doctor; else one for each product. */
type KolMode = 'doctor' | 'product' | (string & {});

/** The answer of `/grading`. */
export interface GradingAnswer {
  /** The open round that applies to the rep. */
  round?: Pick<GradingRound, 'id' | 'title' | 'line' | 'start' | 'end'> | null;
  /** Of the grading list: graded in the round, and all. */
  graded: number;
  total: number;
  rows: GradingRow[];
  /** What there is to grade, and with which grades, the best first. */
  products: string[];
  grades: string[];
  kol_mode?: KolMode | null;
}

export interface GradingBody {
  customer: CustomerRef;
  items: GradeItem[];
}
