export {
  type Outbox,
  type Outcome,
  outbox,
  type Queued,
  type Sender,
  type Told,
  type Waiting,
} from './outbox';
export { useChances } from './useChances';
export { useSender } from './useSender';
