import { api, path, whileItLasts } from '@/core/client';
import { type Action, refreshBriefly, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';

interface Reply {
  message: string;
}

const FOLLOWUP_PATHS = ['/rep/home', '/followups', '/customers', '/visits'];

/** Opens a closed follow-up again, and tells how that went; never rejects. */
export function useReopenFollowup(): (id: number) => Promise<void> {
  const toast = useToast();
  return async (id) => {
    try {
      const { message } = await whileItLasts(api.post<Reply>(path`/followups/${id}/reopen`));
      await refreshBriefly(FOLLOWUP_PATHS);
      toast(message);
    } catch (error) {
      toast(errorText(error), 'red');
    }
  };
}

/** Closes a follow-up by its id and offers to take that back. Whoever calls it tells of a failure. */
export function useFollowupDone(): Action<Reply, number> {
  const toast = useToast();
  const reopen = useReopenFollowup();
  return useAction((id: number) => api.post<Reply>(path`/followups/${id}/done`), {
    invalidate: FOLLOWUP_PATHS,
    onSuccess: ({ message }, id) =>
      toast(message, 'green', { label: 'بازگردانی', onPress: () => void reopen(id) }),
  });
}
