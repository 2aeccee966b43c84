import { useState } from 'react';
import { Button } from '@/core/controls';
import { NewCustomerSheet } from '@/customers/definition';
import type { RequestRecord } from '../types';

/** Approves a request for a new customer, by defining that. */
export function DefineCustomer({ request }: { request: RequestRecord }) {
  const [isOpen, setOpen] = useState(false);
  const { id, rep, rep_id, define } = request;
  const owner = rep?.id ?? rep_id;
  return (
    <>
      <Button kind="primary" title="تعریف مشتری و تأیید درخواست" onPress={() => setOpen(true)} />
      <NewCustomerSheet
        open={isOpen}
        onClose={() => setOpen(false)}
        reps={rep ? [{ id: Number(rep.id), name: rep.name }] : []}
        request={{ id, rep_id: owner ? Number(owner) : null, define }}
      />
    </>
  );
}
