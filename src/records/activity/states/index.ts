export { decisionWord, EVENT_STATE, type EventState, eventState, heldState, stateBadge } from './eventState';
export { inFilter, STATE_FILTERS, type StateFilter } from './stateFilters';
