import type { BadgeProps } from '@/core/status';
import type { EventRecord } from '../types';

export type EventState =
  | 'planned'
  | 'pending'
  | 'approved'
  | 'rejected'
  | 'done'
  /** Held, and waiting for a manager's review of that. */
  | 'held_pending'
  | 'held_rejected'
  | 'missed'
  | 'cancelled';

export const EVENT_STATE: Record<EventState, BadgeProps> = {
  planned: { label: 'در برنامه', tone: 'blue' },
  pending: { label: 'منتظر تأیید', tone: 'amber' },
  approved: { label: 'تأییدشده', tone: 'green' },
  rejected: { label: 'ردشده', tone: 'red' },
  done: { label: 'برگزار شد', tone: 'green' },
  held_pending: { label: 'برگزاری منتظر تأیید', tone: 'amber' },
  held_rejected: { label: 'برگزاری ردشده', tone: 'red' },
  missed: { label: 'برگزار نشد', tone: 'red' },
  cancelled: { label: 'لغوشده', tone: 'neutral' },
};

/** What the states are judged by. */
export type Judged = Pick<EventRecord, 'status' | 'held_review' | 'held_at' | 'date'>;

/** A day, or a stamp that begins with one. */
const isBefore = (date: string | null | undefined, today: string) => !!date && date.slice(0, 10) < today;

/** Where an event stands on that day. Approved but not held by then, it was missed too. */
export function eventState({ status, held_review, held_at, date }: Judged, today: string): EventState {
  if (held_review === 'pending') return 'held_pending';
  if (held_review === 'rejected') return 'held_rejected';
  if (status === 'cancelled') return 'cancelled';
  if (status === 'done' || held_at) return 'done';
  if (status === 'pending' || status === 'rejected') return status;
  if (isBefore(date, today)) return 'missed';
  return status === 'approved' ? 'approved' : 'planned';
}

/** What is ticked off isn't held. */
const TICKED: Partial<Record<EventState, string>> = { done: 'انجام شد', missed: 'انجام نشد' };

export function stateBadge(event: Judged & Pick<EventRecord, 'how'>, today: string): BadgeProps {
  const state = eventState(event, today);
  const { label, tone } = EVENT_STATE[state];
  return { label: (event.how === 'tick' && TICKED[state]) || label, tone };
}

/** What an event's own page says of its holding, beside the manager's decision. */
export function heldState(event: Judged & Pick<EventRecord, 'kind'>, today: string): BadgeProps | undefined {
  const { kind, status, held_review, held_at, date } = event;
  if (held_review === 'pending') return EVENT_STATE.held_pending;
  if (held_review === 'rejected') return EVENT_STATE.held_rejected;
  if (status === 'cancelled') return EVENT_STATE.cancelled;
  if (kind === 'nf' && status === 'planned' && !held_at && isBefore(date, today)) return EVENT_STATE.missed;
  return kind === 'group' && held_at ? EVENT_STATE.done : undefined;
}

export const decisionWord = (status: string): string => (status === 'rejected' ? 'رد شد' : 'تأیید شد');
