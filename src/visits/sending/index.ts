export { arrivedBefore } from './arrivedBefore';
export { savedVisit, VISIT_PATHS } from './savedVisit';
export { timesAtServer } from './timesAtServer';
export type * from './types';
export { analysisBody, extractBody, NO_PROOF, type VisitProof, visitBody } from './visitBody';
export { visitRequest } from './visitRequest';
export {
  customVisitTypes,
  formType,
  type OwnSlot,
  ownHoldsAttachments,
  ownInputsOf,
  ownIssues,
  ownOf,
  ownShown,
  ownSlot,
  ownValues,
  proposedValues,
  recordPart,
} from './visitTypes';
export { REASON_CODES, wantsReason } from './wantsReason';
