export { ApiError } from './ApiError';
export { type Account, accountOf, canFieldWork, type Mode, type Role } from './account';
export { fileUrl, path, type Query, url } from './addresses';
export { againWhenBack, retrying } from './again';
export { api, type Verbs } from './api';
export { authHeaders, currentMode, headersFor, setAuth, setMode } from './auth';
export {
  appVersionHeader,
  type BuildInfo,
  ownRuntimeVersion,
  ownVersionCode,
  readAppHeader,
  runningVersion,
} from './buildTag';
export { byPhone, clockAhead, onClockNews, serverNow, serverTime } from './clockAhead';
export {
  failureMeans,
  hasStayed,
  isOutdated,
  isTurnedAway,
  isUnknownPath,
  leavesOpen,
  meansWait,
  unsent,
} from './failures';
export {
  effectiveMode,
  effectiveUser,
  itemMode,
  itemTag,
  MODE_REFUSED,
  type ModeTag,
  parseMode,
} from './modes';
export { isOffline, onReconnect, useOffline } from './offline';
export { parseAnswer } from './parseAnswer';
export { noAnswer } from './request';
export { nextSession, onNextSession, sessionNumber, whileItLasts } from './sessionNumber';
export { timeLimit } from './timeLimit';
export type { JoinBody, StoredUpload, UploadKind } from './upload-types';
export { uploadFile } from './uploadFile';
export { withoutHalfSpaces } from './withoutHalfSpaces';
