export { TargetKpi } from './TargetKpi';
export { targetDone, targetShare, targetSub, type VisitTarget } from './VisitTarget';
export { wholeKpi } from './wholeKpi';
