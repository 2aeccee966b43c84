export { condFields, holds, isEmpty, OPS } from './conditions';
export {
  type ActivityKind,
  activityKind,
  activityNames,
  type EventHow,
  eventHow,
  type Family,
  familyOf,
  familyOfType,
  isBuiltin,
  isEvent,
  type TypeFilter,
  typeDef,
  typesOf,
} from './families';
export {
  fieldLabel,
  firstValues,
  fixedFields,
  isRequired,
  liveFields,
  missingRequired,
  ownFields,
  shownValues,
  visibleFields,
} from './fields';
export { isRecord } from './isRecord';
export { defsNow, KeepDefs, readDefs, refetchDefs, useDefs } from './keeper';
export { FIELD_KINDS, type FieldKind, isFiles, isListed, isNumeric, ofKind } from './kinds';
export { hasTag, listItems, listLabel } from './lists';
export { fieldStage, type Moment, STAGE_MODES, type Stage, type StageMode, stageMode } from './stages';
export {
  type Asked,
  hasStep,
  STEP_DEFAULTS,
  type StepSettings,
  stepEntries,
  stepSettings,
} from './steps';
export type {
  Condition,
  Defs,
  FieldDef,
  ListItem,
  Op,
  RecordType,
  StepEntry,
  TypeSpec,
  Values,
} from './types';
