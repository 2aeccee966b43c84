export { BEING_SENT } from './beingSent';
export { drafts, isRecorded, isSameVisit, type OpenedDraft } from './book';
export { deleteUploads } from './deleteUploads';
export { discardDraft } from './discardDraft';
export { dropLostFiles } from './dropLostFiles';
export { showForm, tellHolder } from './holder';
export {
  formKey,
  HOME_KEY,
  type KeptAnswer,
  keepAnswers,
  keptAnswer,
  offlineForm,
} from './keptAnswers';
export { dropFile, keepFile, keptFile } from './keptFiles';
export { cameraForField, takeForVisit } from './leftPhoto';
export { type MadeVisit, madeItems, useMadeVisits } from './madeVisits';
export { notSent } from './notSent';
export { fixCheckin } from './openedVisit';
export { readVisits, useVisitsRead } from './readVisits';
export { newDraftId } from './storedBook';
export type * from './types';
export {
  addSource,
  FILE_GONE,
  failLostFiles,
  findSource,
  forgetSource,
  hasCopy,
  isAtHand,
  sendFile,
  type Terms,
  termsOf,
} from './uploads';
export { useDrafts } from './useDrafts';
export { type KeptHome, useKeptHome } from './useKeptHome';
export { useOfflinePrep } from './useOfflinePrep';
export { useStandIn, useStandsIn } from './useStandIn';
export { VisitOutbox } from './VisitOutbox';
export { kickOutbox, visitOutbox } from './visitOutbox';
