import { ApiError, api, path } from '@/core/client';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { Card, Row } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { fetchAgain, useAction } from '@/core/reads';
import { useToast } from '@/core/toast';
import { DoubleHead } from '@/evaluation/DoubleHead';
import { EVAL_PATHS } from '@/evaluation/filling';
import type { VisitDetail } from '@/review/VisitDetail';

interface DoubleConfirmProps {
  d: VisitDetail;
  /** The server wants this visit evaluated. */
  onEvaluate: () => void;
}

/** Asks the companion of a double visit whether they went along. */
export function DoubleConfirm({ d: { v }, onEvaluate }: DoubleConfirmProps) {
  const toast = useToast();
  const fail = useFailToast();
  const confirm = useConfirm();
  const visit = path('visits', v.id);
  const answer = useAction((ok: boolean) => api.post<{ message: string }>(`${visit}/double`, { ok }), {
    invalidate: EVAL_PATHS,
    untilRead: true,
    onSuccess: ({ message }) => toast(message),
  });
  const send = (ok: boolean) =>
    answer.mutate(ok, {
      onError: (error, _, mayBeMade) => {
        if (error instanceof ApiError && error.code === 'evaluate') {
          toast(error.message, 'blue');
          void fetchAgain(visit).then(onEvaluate);
          return;
        }
        fail(error, ok, mayBeMade);
      },
    });
  const reject = async () => {
    const sure = await confirm(
      'رد دابل ویزیت',
      'اعلام می‌کنید در این ویزیت حضور نداشتید. این ویزیت دابل شمرده نمی‌شود، به مدرپ اعلان می‌رود و این تصمیم برنمی‌گردد.',
      'رد دابل ویزیت',
    );
    if (sure) send(false);
  };

  const busy = answer.isPending;
  return (
    <Card tone="warn">
      <DoubleHead v={v} ask="در این ویزیت حضور داشتید؟" />
      <Row>
        <Button
          grow
          kind="ok"
          icon="check"
          title="تأیید حضور"
          busy={busy && answer.variables === true}
          disabled={busy}
          onPress={() => send(true)}
        />
        <Button
          grow
          kind="danger"
          icon="close"
          title="رد"
          busy={busy && answer.variables === false}
          disabled={busy}
          onPress={reject}
        />
      </Row>
    </Card>
  );
}
