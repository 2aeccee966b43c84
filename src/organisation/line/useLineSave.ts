import { Keyboard } from 'react-native';
import { api, path } from '@/core/client';
import { type DoneReply, useCertain } from '@/core/done';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { LineData, LineSettings } from './LineData';
import { isStored } from './lineNumbers';

/** Works out what to send from what the server holds at that moment. */
export type Prepare = () => Promise<LineSettings> | LineSettings;

/** Changes a line's settings. It stays busy until the page shows them. */
export function useLineSave(id: number, invalidate: readonly string[]) {
  const toast = useToast();
  const address = path('admin', 'lines', id);
  const certain = useCertain<LineData>(address);
  const change = async (prepare: Prepare) => {
    const body = await prepare();
    return certain({
      change: () => api.put<DoneReply>(`${address}/settings`, body),
      isMade: (now) => isStored(now, body),
    });
  };
  const save = useAction(change, {
    invalidate: [address, ...invalidate],
    untilRead: true,
    onSuccess: ({ message }) => toast(message),
  });
  return {
    ...save,
    send: (prepare: Prepare, onSuccess?: () => void) => {
      Keyboard.dismiss();
      save.mutate(prepare, { onSuccess, onError: (error) => toast(errorText(error), 'red') });
    },
  };
}

export type SendLine = ReturnType<typeof useLineSave>['send'];
