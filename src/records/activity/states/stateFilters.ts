import type { EventState } from './eventState';

/** How the list of events is narrowed down. */
export const STATE_FILTERS = [
  { id: 'all', label: 'همه', states: null },
  { id: 'ahead', label: 'در برنامه', states: ['planned', 'approved'] },
  { id: 'waiting', label: 'منتظر تأیید', states: ['pending', 'held_pending'] },
  { id: 'done', label: 'برگزارشده', states: ['done'] },
  { id: 'missed', label: 'برگزار نشد', states: ['missed'] },
  { id: 'off', label: 'رد یا لغو', states: ['rejected', 'held_rejected', 'cancelled'] },
] as const satisfies readonly { id: string; label: string; states: readonly EventState[] | null }[];

export type StateFilter = (typeof STATE_FILTERS)[number]['id'];

export function inFilter(state: EventState, filter: StateFilter): boolean {
  const states: readonly EventState[] | null | undefined = STATE_FILTERS.find(
    ({ id }) => id === filter,
  )?.states;
  return !states || states.includes(state);
}
