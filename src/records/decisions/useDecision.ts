import { ApiError, api, onNextSession } from '@/core/client';
import { type DoneReply, useDoneToast } from '@/core/done';
import { useAction } from '@/core/reads';
import { shared, useShared } from '@/core/shared';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { DECISION_PATHS } from '@/services/refreshes';
import type { Decision, DecisionKind } from './Decision';
import { type Note, useNote } from './useNote';

/** The decisions under way, by item: its bar may scroll out of a long list and back meanwhile. */
const underWay = shared<Readonly<Partial<Record<string, Decision>>>>({});
onNextSession(() => underWay.set({}));

export interface DecisionBar {
  note: Note;
  /** The decision under way. It ends when the page shows what became of the item; until then nothing else is sent. */
  sending: Decision | undefined;
  /** A note that was typed goes with it. */
  approve: () => void;
  /** Asks for the note first where there is none. */
  reject: () => void;
  /** In the mode "reject", while there is no note. */
  lacksNote: boolean;
}

/**
 * Settles when an item is still as its manager saw it, and rejects otherwise (see `asSeen`). What no longer waits may
 * pass: the server says what became of it.
 */
export type Look = () => Promise<unknown>;

/**
 * What every bar does with which a manager decides about one waiting item. `onDone` hears what the server has taken;
 * `look` comes before anything is sent.
 */
export function useDecision(
  kind: DecisionKind,
  id: number,
  onDone?: (ok: boolean) => void,
  look?: Look,
): DecisionBar {
  const toast = useToast();
  const doneToast = useDoneToast();
  const note = useNote(kind, id);
  const key = `${kind} ${id}`;
  const sending = useShared({ listen: underWay.listen, now: () => underWay.now()[key] });
  const { mutate } = useAction(
    async (decision: Decision) => {
      await look?.();
      return api.post<DoneReply>('/admin/decide', decision);
    },
    { invalidate: DECISION_PATHS, untilRead: true },
  );

  const send = (ok: boolean) => {
    if (underWay.now()[key]) return;
    const decision: Decision = { kind, id, ok, note: note.text.trim() };
    underWay.set({ ...underWay.now(), [key]: decision });
    // it still waits, so that the last try hasn't arrived
    note.set({ isSent: false });
    mutate(decision, {
      onSuccess: (reply) => {
        doneToast(reply);
        note.forget();
        onDone?.(ok);
      },
      onError: (error, _, mayBeMade) => {
        const isLate = error instanceof ApiError && error.status === 409;
        toast(errorText(error, mayBeMade), isLate ? 'amber' : 'red');
        if (mayBeMade) note.set({ isSent: true });
      },
      onEnd: () => {
        const all = underWay.now();
        if (all[key] === decision) underWay.set({ ...all, [key]: undefined });
      },
    });
  };

  const isBlank = !note.text.trim();
  return {
    note,
    sending,
    approve: () => send(true),
    reject: () => (isBlank ? note.set({ mode: 'reject' }) : send(false)),
    lacksNote: note.mode === 'reject' && isBlank,
  };
}
