import { targetShare } from '@/day/targets';
import { flagScore, type TeamKpiRow } from '@/desk/team';

interface RepGroups {
  /** Who most needs attention comes first. */
  working: TeamKpiRow[];
  /** Neither visits nor plans in the period. */
  idle: TeamKpiRow[];
  /** Their accounts can't sign in any more. */
  inactive: TeamKpiRow[];
}

/** More and worse flags first, then the smaller share of the visit target. */
const byAttention = (one: TeamKpiRow, two: TeamKpiRow): number =>
  flagScore(two) - flagScore(one) || targetShare(one) - targetShare(two);

export const canSignIn = ({ rep }: TeamKpiRow): boolean => rep.active ?? true;

export function repGroups(rows: readonly TeamKpiRow[]): RepGroups {
  const current = rows.filter(canSignIn);
  return {
    working: current.filter(({ active }) => active !== false).sort(byAttention),
    idle: current.filter(({ active }) => active === false),
    inactive: rows.filter((row) => !canSignIn(row)),
  };
}
