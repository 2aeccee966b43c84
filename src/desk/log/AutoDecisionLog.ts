import { rows } from '@/core/reads';
import type { AutoDecision } from '@/review/automatic';

/** The answer of `/admin/auto-decisions`: what the rules decided, by day. */
export interface AutoDecisionLog {
  total?: number | null;
  /** Samples that wait for a check. */
  samples?: number | null;
  reps?: { id: number | string; name: string }[] | null;
  /** By kind, in words. */
  kinds?: Record<string, string> | null;
  days?: { day: string; rows: AutoDecision[] }[] | null;
}

/** One decision among those of its day. */
export interface Line {
  day: string;
  decision: AutoDecision;
  at: number;
  of: number;
}

export const linesOf = (log: AutoDecisionLog | undefined): Line[] =>
  rows(log?.days).flatMap(({ day, rows: decisions }) =>
    rows(decisions).map((decision, at, { length }) => ({ day, decision, at, of: length })),
  );

export const SPANS = ['7', '30', '90'] as const;

export interface LogFilter {
  days: (typeof SPANS)[number];
  rep: string;
  kind: string;
  only: '' | 'samples' | 'reversed';
}

type Params = Partial<Record<'rep' | 'kind' | 'only', string>>;

/** The log opens as its address says. */
export const filterOf = ({ rep = '', kind = '', only }: Params): LogFilter => ({
  days: '30',
  rep,
  kind,
  only: only === 'samples' || only === 'reversed' ? only : '',
});
