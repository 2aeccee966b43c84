export type PeriodId = '30' | 'month' | 'last' | 'quarter' | 'plan';

/** What KPI screens measure over, in the order in which it is offered. The server knows the dates. */
export const PERIODS: readonly { id: PeriodId; label: string; short?: string }[] = [
  { id: '30', label: '۳۰ روز اخیر', short: '۳۰ روز' },
  { id: 'month', label: 'این ماه' },
  { id: 'last', label: 'ماه قبل' },
  { id: 'quarter', label: 'این فصل' },
  { id: 'plan', label: 'دوره برنامه' },
];

/** Which period an answer covers. */
export interface KpiPeriod {
  key: PeriodId;
  label: string;
  /** The product line whose planning period it is. */
  line?: string;
  /** The lines whose planning periods can be chosen. */
  choices?: { line: string; label: string }[];
  /** Visits still needed to reach the target, and how many a day that makes. */
  pace?: { need: number; per_day?: number };
  /** Working days left. */
  left?: number;
}

export function periodLabel(id: string | null | undefined): string {
  return PERIODS.find((period) => period.id === id)?.label ?? '';
}
