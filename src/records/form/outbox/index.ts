export type { RecordsOutboxEntry } from './book';
export { OutboxCard, type OutboxCardProps } from './OutboxCard';
export {
  dropRecord,
  kickRecords,
  queuedRecord,
  queueRecord,
  type RecordToQueue,
  readRecords,
  useRecordsQueue,
} from './queue';
export { RecordsOffline } from './RecordsOffline';
export type { RecordReply } from './types';
