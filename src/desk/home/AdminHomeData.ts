import { type KpiPeriod, type PeriodId, periodLabel } from '@/core/kpi';
import { allFigures, rows, type Sent, withFigures } from '@/core/reads';
import { wholeKpi } from '@/day/targets';
import type { TeamKpiRow } from '@/desk/team';
import type { LiveEvent } from './feed';

/** The answer of `/admin/home`. */
export interface AdminHomeData {
  period: KpiPeriod;
  rows: TeamKpiRow[];
  /** Of all reps together, in the period and in the one before it. */
  totals: TeamTotals;
  prev?: Partial<TeamTotals> | null;
  /** The most urgent first. */
  todo: TodoItem[];
  todo_kinds?: TodoKind[] | null;
  /** Visits a day, to doctors and to the others. */
  chart: { labels: string[]; docs: number[]; phs: number[] };
  events: LiveEvent[];
}

export type SentAdminHomeData = Sent<
  AdminHomeData,
  'period' | 'rows' | 'totals' | 'prev' | 'todo' | 'todo_kinds'
>;

/** An answer may lack a part: the rest still stands. `asked`: the period that it is for. */
export const wholeHome = (answer: SentAdminHomeData, asked: PeriodId): AdminHomeData => ({
  ...answer,
  period: answer.period ?? { key: asked, label: periodLabel(asked) },
  rows: rows(answer.rows).map(wholeKpi),
  totals: allFigures(answer.totals ?? {}),
  prev: allFigures(answer.prev ?? {}),
  todo: rows(answer.todo).map((one) => withFigures(one, ['n'])),
  todo_kinds: rows(answer.todo_kinds).map((one) => withFigures(one, ['n'])),
});

export interface TeamTotals {
  visits?: number | null;
  target?: number | null;
  /** Missing where no visit targets are counted. */
  target_done?: number | null;
  target_other?: number | null;
  coverage?: number | null;
  nf?: number | null;
  nf_target?: number | null;
  linked?: number | null;
  linked_total?: number | null;
  mi?: number | null;
  double?: number | null;
  invalid?: number | null;
}

export interface TodoItem {
  kind: string;
  /** "high", "mid" or "low". */
  level?: string | null;
  title: string;
  sub?: string | null;
  link?: string | null;
  /** Set on a mere count, which is no item of its own. */
  n?: number | null;
}

export interface TodoKind {
  kind: string;
  noun: string;
  /** Says what waits. */
  waits?: string | null;
  link?: string | null;
  n?: number | null;
}
