import { api, path } from '@/core/client';
import { type DoneReply, useDoneToast } from '@/core/done';
import { useAction } from '@/core/reads';
import { type AskReason, RECORD_PATHS, withReason } from '@/services/refreshes';
import type { Values } from '../definitions';
import type { RecordEdit } from '../RecordDetail';

/** What can be done to a record on its own page. `onDone` hears of each change that the server has made. */
export function useRecordChanges(id: number, ask: AskReason, onDone: () => void) {
  const doneToast = useDoneToast();
  const address = path('records', id);
  const options = {
    invalidate: RECORD_PATHS,
    refreshWhenUnsure: true,
    onSuccess(reply: DoneReply | null) {
      // no reason was given, and nothing cancelled
      if (!reply) return;
      doneToast(reply);
      onDone();
    },
  };
  return {
    save: useAction((edit: RecordEdit) => api.patch<DoneReply>(address, edit), options),
    tick: useAction((values: Values) => api.post<DoneReply>(`${address}/hold`, { values }), options),
    cancel: useAction(
      () => withReason((reason) => api.post<DoneReply>(`${address}/cancel`, { reason }), ask, 'علت لغو'),
      options,
    ),
    restore: useAction(() => api.post<DoneReply>(`${address}/restore`), options),
  };
}
