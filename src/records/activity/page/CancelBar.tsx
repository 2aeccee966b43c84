import { ApiError, api, path } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useFailToast } from '@/core/done';
import { asSeen } from '@/core/newest';
import { useConfirm } from '@/core/prompts';
import { markStale, useAction } from '@/core/reads';
import { useToast } from '@/core/toast';
import { ACTIVITY_PATHS } from '@/services/refreshes';
import { useUser } from '@/services/session';
import type { EventRecord } from '../types';

interface CancelBarProps {
  event: EventRecord;
  /** It was cancelled or withdrawn. */
  onGone: () => void;
}

/** Withdraws what a manager hasn't decided yet; takes anything else out of the plan. */
export function CancelBar({ event, onGone }: CancelBarProps) {
  const user = useUser();
  const toast = useToast();
  const fail = useFailToast();
  const confirm = useConfirm();
  const { id, kind, status, rep_id, can_cancel } = event;
  const isGroup = kind === 'group';
  const isWithdrawn = isGroup && status === 'pending';
  const address = path('activities', id);
  const cancel = useAction(
    async () => {
      // approved meanwhile, the event itself would be cancelled
      if (isWithdrawn) await asSeen({ path: address, seen: event, part: (now) => now.status });
      return api.delete<DoneReply>(address);
    },
    {
      onSuccess: ({ message }) => {
        toast(message);
        onGone();
      },
    },
  );
  const failed = (error: unknown, input: unknown, mayBeMade: boolean) => {
    fail(error, input, mayBeMade);
    // the answer to the first try may have got lost
    if (error instanceof ApiError && error.status === 404) onGone();
    else void markStale(ACTIVITY_PATHS);
  };
  if (!can_cancel) return null;

  const title = isWithdrawn ? 'پس گرفتن درخواست' : 'لغو این برنامه';
  const name = event.title || event.of?.name || '';

  const press = async () => {
    const isOwn = String(rep_id) === user.id;
    const told = isOwn ? (isGroup ? ' به مدیر اطلاع داده می‌شود.' : '') : ' به مدرپ اطلاع داده می‌شود.';
    const message = isWithdrawn
      ? `درخواست «${name}» از صف تأیید مدیر برداشته و حذف می‌شود؛ به مدیر اطلاع داده می‌شود.`
      : `«${name}» از برنامه حذف می‌شود.${told}`;
    if (!(await confirm(title, message, isWithdrawn ? 'پس گرفتن' : 'لغو برنامه'))) return;
    cancel.mutate(undefined, { onError: failed });
  };
  return <Button kind="danger" title={title} busy={cancel.isPending} onPress={press} />;
}
