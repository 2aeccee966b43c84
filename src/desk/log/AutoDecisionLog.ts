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
  ...{ days: '30', rep, kind },
  only: only === 'samples' || only === 'reversed' ? only : '',
});
