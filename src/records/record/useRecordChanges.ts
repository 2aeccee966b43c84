import { api, path } from '@/core/client';
import { type DoneReply, useDoneToast } from '@/core/done';
import { readNewest, useAction } from '@/core/reads';
import { type AskReason, RECORD_PATHS, withReason } from '@/services/refreshes';
import type { Values } from '../definitions';
import type { RecordAnswer, RecordEdit } from '../RecordDetail';

interface Heard {
  onSaved: () => void;
  onTicked: () => void;
}

/** What can be done to a record on its own page. What was typed hears when the server has it. */
export function useRecordChanges(id: number, ask: AskReason, { onSaved, onTicked }: Heard) {
  const doneToast = useDoneToast();
  const address = path('records', id);
  const options = (onDone?: () => void) => ({
    invalidate: RECORD_PATHS,
    refreshWhenUnsure: true,
    onSuccess(reply: DoneReply | null) {
      // no reason was given, and nothing cancelled
      if (!reply) return;
      doneToast(reply);
      onDone?.();
    },
  });
  // one press more would undo it
  const untilShown = { ...options(), refreshWhenUnsure: false, untilRead: true };
  return {
    save: useAction(
      async (bodyFor: (now: RecordAnswer) => RecordEdit) =>
        api.patch<DoneReply>(address, bodyFor(await readNewest<RecordAnswer>(address))),
      options(onSaved),
    ),
    tick: useAction(
      (values: Values) => api.post<DoneReply>(`${address}/hold`, { values }),
      options(onTicked),
    ),
    cancel: useAction(
      () => withReason((reason) => api.post<DoneReply>(`${address}/cancel`, { reason }), ask, 'علت لغو'),
      untilShown,
    ),
    restore: useAction(() => api.post<DoneReply>(`${address}/restore`), untilShown),
  };
}
