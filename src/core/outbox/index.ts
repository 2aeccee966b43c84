export {
  type Outbox,
  type Outcome,
  outbox,
  phoneFault,
  type Told,
  type Waiting,
} from './outbox';
export type { Queued, Sender } from './serverWord';
export { useChances } from './useChances';
export { useSender } from './useSender';
