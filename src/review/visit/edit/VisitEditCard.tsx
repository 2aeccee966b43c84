import { useState } from 'react';
import { ApiError, api, path } from '@/core/client';
import { Button } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { hm, jdate } from '@/core/format';
import { Card, Row } from '@/core/layout';
import { useConfirm } from '@/core/prompts';
import { markStale, useAction } from '@/core/reads';
import { T } from '@/core/text';
import { useToast } from '@/core/toast';
import type { EditWindow, VisitDetail } from '@/review/VisitDetail';
import { EDIT_PATHS } from '../paths';
import { EditSheet } from './EditSheet';

interface VisitEditCardProps {
  d: VisitDetail;
  /** Something in the sheet would be lost with it. */
  onTyped: (isTyped: boolean) => void;
  /** The visit was withdrawn. */
  onGone: () => void;
}

/** For a while after saving, the rep can correct a visit or take it back. */
export function VisitEditCard({ d: { v, edit }, onTyped, onGone }: VisitEditCardProps) {
  const toast = useToast();
  const fail = useFailToast();
  const confirm = useConfirm();
  const [isEditing, setEditing] = useState(false);
  const withdraw = useAction(
    () => api.post<{ message: string }>(path('visits', v.id, 'withdraw'), { note: '' }),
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
    else void markStale(EDIT_PATHS);
  };
  const press = async () => {
    const sure = await confirm(
      'حذف ویزیت',
      'این ویزیت از فهرست‌ها و شاخص‌ها برداشته می‌شود و پیگیری‌های بازِ آن هم حذف می‌شود؛ نسخه‌ای از آن در سابقه می‌ماند.',
      'حذف ویزیت',
    );
    if (sure) withdraw.mutate(undefined, { onError: failed });
  };
  return (
    <>
      {edit?.can_edit && (
        <Card>
          <T v="small">{windowText(edit)}</T>
          <Row wrap>
            <Button icon="pencil-outline" title="ویرایش" onPress={() => setEditing(true)} />
            {edit.can_withdraw && (
              <Button
                kind="danger"
                icon="delete-outline"
                title="حذف"
                busy={withdraw.isPending}
                onPress={press}
              />
            )}
          </Row>
        </Card>
      )}
      {isEditing && (
        <EditSheet v={v} isLate={!edit?.can_edit} onTyped={onTyped} onClose={() => setEditing(false)} />
      )}
    </>
  );
}

function windowText({ until, decided }: EditWindow): string {
  const time = until ? `تا ${jdate(until)} ساعت ${hm(until)} ` : '';
  const again = decided ? ' چون بررسی شده است، پس از ویرایش دوباره به مدیر می‌رود.' : '';
  return `${time}می‌توانید این ویزیت را ویرایش کنید.${again}`;
}
