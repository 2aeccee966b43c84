export {
  countOf,
  GRADE_TONE,
  GRADES,
  type GradeMap,
  gradeInText,
  gradeKey,
  gradeLabel,
  visitsOf,
} from './grades';
export {
  type DaySpan,
  type Limits,
  limitsText,
  PERIOD_FIGURES,
  type Period,
  type PeriodBody,
  type PeriodPhase,
  periodPhase,
  periodWhen,
  span,
} from './Period';
export {
  type PeriodSelection,
  type ProductNeed,
  progressText,
  type SelectionCounts,
  type SelectionDoctor,
  type SelectionMode,
  type SelectionState,
  type SuggestedDoctor,
  selectionMode,
  unplanned,
} from './PeriodSelection';
export type { PeriodCapacity, PeriodProgress } from './progress';
export { SELECTION_FA, type SelectionStatus, STATUS_TONE } from './selectionState';
