import { api, path } from '@/core/client';
import { Button } from '@/core/controls';
import { type DoneReply, useFailToast } from '@/core/done';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { useAction } from '@/core/reads';
import { useToast } from '@/core/toast';
import type { Delegation } from './Delegation';
import { DELEGATION_PATHS } from './paths';

/** Takes handed-over work back. */
export function Revoke({ of: { id, delegate, delegate_id } }: { of: Delegation }) {
  const confirm = useConfirm();
  const toast = useToast();
  const onError = useFailToast();
  const revoke = useAction(() => api.delete<DoneReply>(path('delegations', id)), {
    invalidate: DELEGATION_PATHS,
    untilRead: true,
    onSuccess: ({ message }) => toast(message),
  });
  const ask = async () => {
    const isSure = await confirm(
      'لغو واگذاری',
      `کار‌های سپرده به ${delegate?.name || fa(delegate_id)} از همین لحظه به شما برمی‌گردد و به او اطلاع داده می‌شود.`,
      'لغو واگذاری',
      'danger',
    );
    if (isSure) revoke.mutate(undefined, { onError });
  };
  return (
    <Row>
      <Button
        small
        kind="ghost"
        icon="link-variant-off"
        title="لغو واگذاری"
        busy={revoke.isPending}
        onPress={ask}
      />
    </Row>
  );
}
