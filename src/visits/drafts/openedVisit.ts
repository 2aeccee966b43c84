import { isoDay } from '@/core/format';
import { type AttItem, type ClipItem, nowHm, type VisitFormState, visitStart } from '@/visits/state';

/** A visit that ended "now" at that moment, with the time that this was. */
export function fixCheckin(s: VisitFormState, at: number): VisitFormState {
  const start = visitStart(s, at);
  return { ...s, checkinNow: false, day: isoDay(start), time: nowHm(start) };
}

type Item = ClipItem | AttItem;

/** Whether this run of the app still has the picked file at hand: its upload goes on, or can be tried again. */
export type IsAtHand = (key: string) => boolean;

/**
 * An upload that was cut off goes on from the copy on the phone; one that failed stays as it is, for the rep to decide.
 * Without a copy, the file is gone.
 */
function repaired<One extends Item>(items: readonly One[], isAtHand: IsAtHand): One[] {
  const mended = items.map((item) =>
    item.status === 'uploading' && item.mime && !isAtHand(item.key)
      ? { ...item, status: 'waiting' as const, progress: undefined }
      : item,
  );
  const usable = mended.filter(({ status, id, key, mime }) =>
    status === 'ready'
      ? id !== undefined
      : status === 'waiting' || (status === 'error' && mime) || isAtHand(key),
  );
  const markOf = (item: One) => (item.status === 'ready' ? `#${item.id}` : item.key);
  return usable.filter((item, at) => usable.findIndex((one) => markOf(one) === markOf(item)) === at);
}

/** A stored visit as the form goes on with it, and how many of its files are lost. */
export function openedVisit(s: VisitFormState, isAtHand: IsAtHand): { s: VisitFormState; lost: number } {
  const clips = repaired(s.clips, isAtHand);
  const atts = repaired(s.atts, isAtHand);
  return {
    s: { ...s, clips, atts, analysis: { ...s.analysis, busy: false, error: null } },
    lost: s.clips.length + s.atts.length - clips.length - atts.length,
  };
}
