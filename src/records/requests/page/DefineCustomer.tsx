import { useState } from 'react';
import { Button } from '@/core/controls';
import { useStaying } from '@/core/newest';
import { T } from '@/core/text';
import { NewCustomerSheet } from '@/customers/definition';
import { isDefine } from '@/records/decisions';
import type { RequestRecord } from '../types';

interface DefineCustomerProps {
  request: RequestRecord;
  /** Hears that the sheet is open: the page stays for it. */
  onTyped: (isTyped: boolean) => void;
}

/** Approves a request for a new customer, by defining that; there is nothing for other requests. */
export function DefineCustomer({ request, onTyped: tellPage }: DefineCustomerProps) {
  const [isOpen, setOpen] = useState(false);
  // the sheet stays until it is closed: another manager may answer meanwhile
  const wantsCustomer = !!request.define || isDefine(request);
  const { subject, isGone, onTyped } = useStaying(request.can_decide && wantsCustomer ? request : null);
  const show = (on: boolean) => {
    setOpen(on);
    onTyped(on);
    tellPage(on);
  };
  if (!subject) return null;
  const { id, rep, rep_id, define } = subject;
  const owner = rep?.id ?? rep_id;
  return (
    <>
      {!isGone && (
        <>
          <Button kind="primary" title="تعریف مشتری و تأیید درخواست" onPress={() => show(true)} />
          {isDefine(subject) && (
            <T v="small" muted>
              اگر این مشتری در زلوان هست، درخواست را رد کنید و نام آن را برای مدرپ بنویسید.
            </T>
          )}
        </>
      )}
      <NewCustomerSheet
        open={isOpen}
        onClose={() => show(false)}
        reps={rep ? [{ id: Number(rep.id), name: rep.name }] : []}
        request={{ id, rep_id: owner ? Number(owner) : null, define }}
        isAnswered={isGone}
      />
    </>
  );
}
