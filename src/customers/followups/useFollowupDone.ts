import { api, path } from '@/core/client';
import { type Action, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';

interface Reply {
  message: string;
}

const FOLLOWUP_PATHS = ['/rep/home', '/followups', '/customers', '/visits', '/calendar'];

/** Opens a closed follow-up again, and tells how that went; never rejects. */
export function useReopenFollowup(): (id: number) => Promise<unknown> {
  const toast = useToast();
  const reopen = useAction((id: number) => api.post<Reply>(path('followups', id, 'reopen')), {
    invalidate: FOLLOWUP_PATHS,
    untilRead: true,
    onSuccess: ({ message }) => toast(message),
  });
  return (id) => reopen.mutateAsync(id).catch((error) => toast(errorText(error), 'red'));
}

/** Closes a follow-up by its id and offers to take that back. Whoever calls it tells of a failure. */
export function useFollowupDone(): Action<Reply, number> {
  const toast = useToast();
  const reopen = useReopenFollowup();
  return useAction((id: number) => api.post<Reply>(path('followups', id, 'done')), {
    invalidate: FOLLOWUP_PATHS,
    untilRead: true,
    onSuccess: ({ message }, id) =>
      toast(message, 'green', { label: 'بازگردانی', onPress: () => void reopen(id) }),
  });
}
