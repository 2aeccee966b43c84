import type { KpiPeriod } from '@/core/kpi';
import type { TeamKpiRow } from '@/desk/team';
import type { Team } from '@/services/selects';
import type { ManagerChoice } from '../managerLabel';

/** The answer of `/admin/reps`: the reps compared, and what a new one can be given. */
export interface RepsData extends Team {
  period?: KpiPeriod;
  rows: TeamKpiRow[];
  managers?: ManagerChoice[] | null;
  /** Names of lines. */
  lines?: string[] | null;
}

/** The body that defines a rep. */
export interface NewRep {
  name: string;
  username: string;
  /** Empty: the server makes one. */
  password: string;
  region: string;
  area: string;
  /** Empty for the manager who defines the rep. */
  manager_id: string;
  line: string;
}
