export type { RecordsOutboxEntry } from './book';
export { OutboxCard, type OutboxCardProps } from './OutboxCard';
export {
  CUT_OFF,
  dropFormFiles,
  dropRecord,
  isGoingOut,
  keepFormFile,
  kickRecords,
  NOT_DELETED,
  queuedRecord,
  queuedRecords,
  queueRecord,
  type RecordToQueue,
  readRecords,
  recordsOutbox,
  useRecordsQueue,
} from './queue';
export { RecordsOffline } from './RecordsOffline';
export type { RecordReply } from './types';
