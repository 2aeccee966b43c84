export { CoverageCell, VisitsCell } from './cells';
export { Flags } from './Flags';
export { flagScore } from './flagScore';
export { RepTitle } from './RepTitle';
export { repsHref } from './standings';
export type { TeamKpiRow, TeamRep } from './TeamKpiRow';
export { TeamStandings } from './TeamStandings';
