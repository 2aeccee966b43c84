import { withFigures } from '@/core/reads';
import type { VisitTarget } from './VisitTarget';

const FIGURES = [
  'visits',
  'target',
  'target_done',
  'target_other',
  'over_capacity',
  'capacity',
  'invalid',
  'coverage',
  'coverage_target',
  'covered',
  'targets',
  'nf',
  'nf_target',
  'double',
  'double_target',
  'linked_pharmacy',
  'linked_total',
  'mi',
  'open_followups',
  'avg_duration',
];

/** A rep's key figures, of whichever page, as numbers. */
export const wholeKpi = <Kpi extends VisitTarget>(k: Kpi): Kpi => withFigures(k, FIGURES as (keyof Kpi)[]);
