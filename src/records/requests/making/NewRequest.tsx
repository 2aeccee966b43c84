import { useState } from 'react';
import { api } from '@/core/client';
import { Field, Select } from '@/core/controls';
import { useSafeRetry } from '@/core/done';
import { useCloseGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText, Stale } from '@/core/status';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { DROPS_FORM, SendFooter } from '@/records/form/cards';
import { CustomerPicker, type PickedCustomer } from '@/services/customers';
import type { FreeRequest, RequestsAnswer } from '../types';
import { requestsLike } from './requestsLike';

interface NewRequestProps {
  /** What it may be about. */
  types: readonly string[];
  initialType: string | undefined;
  initialText: string | undefined;
  onClose: () => void;
}

/** A request in free words, where the phone has no types for it. */
export function NewRequest({ types, initialType, initialText = '', onClose }: NewRequestProps) {
  const toast = useToast();
  const [type, setType] = useState(initialType ?? types[0] ?? '');
  const [text, setText] = useState(initialText);
  const [customer, setCustomer] = useState<PickedCustomer | null>(null);
  const opening = useOpening();

  const post = useSafeRetry((body: FreeRequest) => api.post<{ message: string }>('/requests', body), {
    where: 'فهرست درخواست‌ها',
    path: '/requests',
    count: (answer: RequestsAnswer, body) => requestsLike(answer, body).length,
  });
  const ask = useAction(post, {
    invalidate: ['/requests'],
    refreshWhenUnsure: true,
    onSuccess: (reply) => {
      if (!reply) return;
      toast(reply.message);
      if (opening.isOpen()) onClose();
    },
  });
  const isComplete = type !== '' && text.trim() !== '';
  const isChanged = text !== initialText || customer !== null;
  const close = useCloseGuard(isChanged, DROPS_FORM, onClose, ask.isPending);
  return (
    <Sheet
      open
      onClose={close}
      title="درخواست جدید"
      footer={
        <SendFooter
          note={isComplete ? undefined : 'برای ثبت، نوع و شرح درخواست را بنویسید.'}
          title="ثبت درخواست"
          busy={ask.isPending}
          disabled={!isComplete}
          onPress={() =>
            ask.mutate(
              { type, text: text.trim(), customer: customer?.id ?? '' },
              { onError: (error) => toast(errorText(error), 'red') },
            )
          }
        />
      }
    >
      <Stale on={ask.isPending} gap={space.s3}>
        <Select
          label="نوع"
          value={type}
          options={types.map((one) => ({ value: one, label: one }))}
          onChange={setType}
        />
        <CustomerPicker
          label="مشتری (اختیاری)"
          placeholder="نام پزشک، داروخانه یا مرکز"
          value={customer}
          onChange={setCustomer}
        />
        <Field
          label="شرح"
          multiline
          maxLength={2000}
          placeholder="مثلاً: ۵ عدد نمونه برای مطب، تا آخر هفته"
          value={text}
          onChangeText={setText}
        />
      </Stale>
    </Sheet>
  );
}
