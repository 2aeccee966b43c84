import { api, whileItLasts } from '@/core/client';
import { refreshBriefly } from '@/core/reads';
import { errorText } from '@/core/status';
import { type ShowToast, useToast } from '@/core/toast';
import type { DoneReply } from './DoneReply';

async function takeBack(undo: number, toast: ShowToast) {
  try {
    const { message } = await whileItLasts(api.post<DoneReply>(`/undo/${undo}`));
    await refreshBriefly(['/']);
    toast(message);
  } catch (error) {
    toast(errorText(error), 'red');
  }
}

/** Shows the answer of a change, and offers to take it back where the server can. */
export function useDoneToast(): (reply: DoneReply) => void {
  const toast = useToast();
  return ({ message, undo }) => {
    const canUndo = typeof undo === 'number' && undo !== 0;
    const action = canUndo ? { label: 'بازگردانی', onPress: () => takeBack(undo, toast) } : undefined;
    toast(message, 'green', action);
  };
}
