import { useState } from 'react';
import { useToday } from '@/core/clock';
import { Button, TextLink } from '@/core/controls';
import { useFailToast } from '@/core/done';
import { fa, jdate } from '@/core/format';
import { KeyValue } from '@/core/kpi';
import { openPage } from '@/core/navigation';
import { Sheet, useOpening } from '@/core/sheets';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { useUser } from '@/services/session';
import { latenessOf } from './lateDays';
import type { FollowupTask } from './types';
import { useFollowupDone, useReopenFollowup } from './useFollowupDone';

export interface FollowupSheetProps {
  f: FollowupTask;
  open: boolean;
  onClose: () => void;
}

/** One follow-up; who has to do it closes it here, or opens it again. */
export function FollowupSheet({ f, open, onClose }: FollowupSheetProps) {
  const { id: user, role } = useUser();
  const fail = useFailToast();
  const close = useFollowupDone();
  const reopen = useReopenFollowup();
  const opening = useOpening(open);
  const [isReopening, setIsReopening] = useState(false);
  const isOwner = role === 'rep' && String(f.rep_id) === String(user);

  const leave = (go: () => void) => () => {
    onClose();
    go();
  };
  const { ctype, cid, customer, visit_id: visit } = f;
  const openCustomer = leave(() => openPage({ pathname: '/customer/[ctype]/[cid]', params: { ctype, cid } }));
  const openVisit = leave(() => visit && openPage({ pathname: '/visit/[id]', params: { id: visit } }));

  const closeThis = () => {
    if (opening.isOpen()) onClose();
  };
  const done = () => close.mutate(f.id, { onSuccess: closeThis, onError: fail });
  const undo = async () => {
    setIsReopening(true);
    await reopen(f.id);
    setIsReopening(false);
    closeThis();
  };

  return (
    <Sheet
      open={open}
      onClose={onClose}
      title="پیگیری"
      footer={
        isOwner &&
        (f.done ? (
          <Button icon="undo" title="بازگردانی" busy={isReopening} onPress={undo} />
        ) : (
          <Button kind="ok" icon="check" title="انجام شد" busy={close.isPending} onPress={done} />
        ))
      }
    >
      <T>{f.action}</T>
      {customer && <KeyValue k="مشتری" v={<TextLink label={customer.title} onPress={openCustomer} />} />}
      <KeyValue k="سررسید" v={<Due f={f} />} />
      {visit ? (
        <KeyValue k="از ویزیت" v={<TextLink label={`ویزیت #${fa(visit)}`} onPress={openVisit} />} />
      ) : null}
      <KeyValue
        last
        k="وضعیت"
        v={f.done ? ['انجام شد', jdate(f.done_at)].filter(Boolean).join(' | ') : 'باز'}
      />
    </Sheet>
  );
}

function Due({ f }: { f: FollowupTask }) {
  const { c } = useTheme();
  const late = latenessOf(f, useToday());
  return (
    <T v="small">
      {jdate(f.due, true) || '—'}
      {!f.done && late > 0 && <T v="small" color={c.red}>{` | ${fa(late)} روز تأخیر`}</T>}
      {!f.done && late === 0 && (
        <T v="small" color={c.amber}>
          {' | امروز'}
        </T>
      )}
    </T>
  );
}
