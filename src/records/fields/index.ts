export { fieldIssues, holdsAttachments } from './fieldIssues';
export { attachmentIds, heldFiles } from './heldFiles';
export { NAMED } from './named';
export { nextInput } from './nextInput';
export { readNumber, tomanText } from './numbers';
export { rawOf, rawValues } from './rawOf';
export { typed } from './typed';
export type {
  ChangeInput,
  FileValue,
  FormIssue,
  HeldFile,
  Inputs,
  PickedPerson,
  TellUnfinished,
  Unfinished,
} from './types';
export { UNFINISHED_FA } from './unfinished';
export { unreadDate } from './unreadDate';
export { valueText } from './valueText';
