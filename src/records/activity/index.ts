export { ActivitiesScreen } from './list/ActivitiesScreen';
export { ActivityScreen } from './page/ActivityScreen';
export {
  decisionWord,
  EVENT_STATE,
  type EventState,
  eventState,
  heldState,
  stateBadge,
} from './states';
export type { EventRecord, EventSet, EventsAnswer, Holding } from './types';
