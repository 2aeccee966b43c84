export {
  type Outbox,
  type Outcome,
  outbox,
  phoneFault,
  type Queued,
  type Told,
  type Waiting,
} from './outbox';
export type { Sender } from './serverWord';
export { useChances } from './useChances';
export { useSender } from './useSender';
