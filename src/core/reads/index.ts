export type { ApiRead } from './ApiRead';
export { allFigures, figure, withFigures } from './figures';
export { KeepFresh } from './KeepFresh';
export type { MeSummary } from './MeSummary';
export type { Meta } from './Meta';
export { NetRecovery, probe } from './NetRecovery';
export { ReadsProvider } from './ReadsProvider';
export {
  changeRead,
  clearReads,
  dropRead,
  fetchAgain,
  fetchOnce,
  lastRead,
  markStale,
  readAnew,
  readNewest,
  refreshBriefly,
} from './refresh';
export { rows } from './rows';
export type { Sent } from './Sent';
export { isTakenAway, shownData } from './shownData';
export { type Action, type ActionOptions, useAction } from './useAction';
export { type ReadOptions, useApi } from './useApi';
export { useCountChange } from './useCountChange';
export { type FilteredRead, useFiltered } from './useFiltered';
export { useInView } from './useInView';
export { useMe } from './useMe';
export { useMeta } from './useMeta';
export { useNoNet } from './useNoNet';
export { type Page, type PagedRead, usePages } from './usePages';
export { useRefetchOnFocus } from './useRefetchOnFocus';
