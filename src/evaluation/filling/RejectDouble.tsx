import { api } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useDoneToast, useFailToast } from '@/core/done';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { EVAL_PATHS, visitPath } from './paths';

interface RejectDoubleProps {
  /** The visit. */
  id: number;
  ghost?: boolean;
  onReject?: () => void;
}

/** With it the companion named in a double visit says that they weren't there. */
export function RejectDouble({ id, ghost, onReject }: RejectDoubleProps) {
  const fail = useFailToast();
  const doneToast = useDoneToast();
  const confirm = useConfirm();
  const reject = useAction(() => api.post<DoneReply>(`${visitPath(id)}/double`, { ok: false }), {
    invalidate: EVAL_PATHS,
    untilRead: true,
    onSuccess: (reply) => {
      doneToast(reply);
      onReject?.();
    },
  });
  const ask = async () => {
    const isSure = await confirm(
      'رد دابل ویزیت',
      'اعلام می‌کنید در این ویزیت همراه مدرپ نبوده‌اید؛ دابل ویزیت رد و به مدرپ اطلاع داده می‌شود.',
      'رد دابل ویزیت',
    );
    if (isSure) reject.mutate(undefined, { onError: fail });
  };
  return (
    <Button
      kind={ghost ? 'ghost' : 'danger'}
      icon="close"
      title="حضور نداشتم"
      busy={reject.isPending}
      onPress={ask}
    />
  );
}
