export { cleanExtract } from './cleanExtract';
export { cleanFormData } from './cleanFormData';
export { NAMELESS, nameOf, plannedDouble, unnamed } from './customer';
export {
  deliveredIds,
  mainReaction,
  msgIdsOf,
  picksOf,
  productOf,
  productReactions,
  reactionWords,
  unsureTypes,
} from './delivered';
export type * from './extractResult';
export { holdsFile } from './files';
export type * from './formData';
export { fromAnalysis } from './fromAnalysis';
export { initialState } from './initialState';
export { reducer } from './reducer';
export {
  analysed,
  hasContent,
  hasReport,
  isDoctor,
  isUploading,
  miIncomplete,
  needsAnalysis,
  transcriptsChanged,
  transcriptsOf,
  uploadIds,
  waitingItems,
} from './report';
export { storedState } from './storedState';
export {
  ARRIVAL_SLACK_MIN,
  arrivalFor,
  arrivalWindow,
  checkinIso,
  isLive,
  lateDay,
  minutesOf,
  nowHm,
  recordingDay,
  typedNumber,
  visitDay,
  visitStart,
} from './times';
export type * from './types';
