import { api, hasStayed, isOffline, leavesOpen, whileItLasts } from '@/core/client';
import { refreshBriefly } from '@/core/reads';
import { errorText } from '@/core/status';
import { type ShowToast, useToast } from '@/core/toast';
import type { DoneReply } from './DoneReply';

const undoAction = (undo: number, toast: ShowToast) => ({
  label: 'بازگردانی',
  onPress: () => takeBack(undo, toast),
});

async function takeBack(undo: number, toast: ShowToast) {
  const wasOffline = isOffline();
  try {
    const { message } = await whileItLasts(api.post<DoneReply>(`/undo/${undo}`));
    await refreshBriefly(['/']);
    toast(message);
  } catch (error) {
    if (!leavesOpen(error)) return toast(errorText(error), 'red');
    // the server takes a change back once, however often it is asked; and nothing else on the page offers it again
    toast(errorText(error, !hasStayed(error, wasOffline)), 'red', undoAction(undo, toast));
    await refreshBriefly(['/']);
  }
}

/** Shows the answer of a change, and offers to take it back where the server can. */
export function useDoneToast(): (reply: DoneReply) => void {
  const toast = useToast();
  return ({ message, undo }) => {
    const canUndo = typeof undo === 'number' && undo !== 0;
    toast(message, 'green', canUndo ? undoAction(undo, toast) : undefined);
  };
}
