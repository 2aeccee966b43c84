import type { VisitTarget } from '@/day/targets';

/** A rep as managers are told of one. */
export interface TeamRep {
  id: string;
  name: string;
  username?: string | null;
  manager_id?: string | null;
  manager_name?: string | null;
  /** The line's name. */
  line?: string | null;
  unit?: string | null;
  area?: string | null;
  /** The account may sign in. */
  active?: boolean | null;
}

/** A rep's key figures over one period. */
export interface TeamKpiRow extends VisitTarget {
  rep: TeamRep;
  /** False for a rep who neither visited nor planned anything in the period. */
  active?: boolean | null;
  /** What is wrong, in words that the server chooses. */
  flags?: string[] | null;
  /** The share of the rep's target doctors who were visited; `coverage_target` is the share aimed at. */
  coverage?: number | null;
  coverage_target?: number | null;
  nf?: number | null;
  nf_target?: number | null;
  linked_pharmacy?: number | null;
  linked_total?: number | null;
  double?: number | null;
  mi?: number | null;
  open_followups?: number | null;
  /** In minutes. */
  avg_duration?: number | null;
  invalid?: number | null;
}
