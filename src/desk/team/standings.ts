import type { KpiPeriod } from '@/core/kpi';
import { targetDone } from '@/day/targets';
import type { TeamKpiRow } from './TeamKpiRow';

/** The reps comparison list over the same period. */
export const repsHref = ({ key, line }: Pick<KpiPeriod, 'key' | 'line'>) =>
  `/admin/reps?period=${key}${line ? `&line=${encodeURIComponent(line)}` : ''}` as const;

/** How much of the target is done. Who has none stands behind everybody. */
export const standingOf = (row: TeamKpiRow): number => (row.target ? targetDone(row) / row.target : 0);

/** More than these, and only both ends are listed. */
const ALL = 6;
const END = 3;

interface Standings {
  /** Everybody, the furthest behind first; of a larger team nobody. */
  all: TeamKpiRow[];
  behind: TeamKpiRow[];
  ahead: TeamKpiRow[];
  /** Reps who did nothing in the period; they stand nowhere. */
  idle: number;
}

/** Whom a manager sees of the team, ranked by the visit target. */
export function standings(rows: readonly TeamKpiRow[]): Standings {
  const ranked = rows
    .filter(({ active }) => active !== false)
    .sort((one, two) => standingOf(one) - standingOf(two));
  const isShort = ranked.length <= ALL;
  return {
    all: isShort ? ranked : [],
    behind: isShort ? [] : ranked.slice(0, END),
    ahead: isShort ? [] : ranked.slice(-END).reverse(),
    idle: rows.length - ranked.length,
  };
}
