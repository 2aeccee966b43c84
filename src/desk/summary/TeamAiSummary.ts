import { type PeriodId, periodLabel } from '@/core/kpi';

/** What the AI makes of the reps' work over a period. */
export interface TeamAiSummary {
  period_key?: string | null;
  /** The period's label. */
  period?: string | null;
  /** Reps who did nothing in it and were left out. */
  idle?: number | null;
  highlights?: string[] | null;
  risks?: string[] | null;
  coaching?: string[] | null;
  about?: string | null;
  /** When it was made, on one that was stored. */
  at?: string | null;
}

/** The period that a screen shows; its label is missing while the answer for it loads. */
export interface ShownPeriod {
  period: PeriodId;
  label?: string | null;
}

/** Tells that a summary belongs to another period than the screen shows; nothing when it fits. */
export function otherPeriod(summary: TeamAiSummary, { period, label }: ShownPeriod): string | undefined {
  const { period_key: key, period: own } = summary;
  if (!key) return undefined;
  const fits = key === period ? !label || !own || own === label : period === 'plan' && key === 'quarter';
  if (fits) return undefined;
  return `این تحلیل برای «${own || periodLabel(key)}» است؛ برای «${label || periodLabel(period)}» تحلیل تازه بگیرید.`;
}
