export {
  type Outbox,
  type OutboxRules,
  type Outcome,
  outbox,
  phoneFault,
  type Told,
} from './outbox';
export type { Queued, Sender } from './serverWord';
export { useChances } from './useChances';
export { useSender } from './useSender';
