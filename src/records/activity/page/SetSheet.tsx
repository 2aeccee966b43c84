import { useState } from 'react';
import { api, path } from '@/core/client';
import { JalaliDateField } from '@/core/dates';
import type { DoneReply } from '@/core/done';
import { useCloseGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText, Stale } from '@/core/status';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { DROPS_FORM, SendFooter } from '@/records/form/cards';
import { type SetBody, SetFields, setBody, setError, setFrom } from '@/records/form/event-set';
import { ACTIVITY_PATHS } from '@/services/refreshes';
import { isPlaced } from '../isPlaced';
import type { EventRecord } from '../types';

/** Sets when and where an event is to be held. */
export function SetSheet({ event, onClose }: { event: EventRecord; onClose: () => void }) {
  const toast = useToast();
  const opening = useOpening();
  const { id, after, set, time, end_time } = event;
  const placed = isPlaced(event);
  const mode = placed ? 'group' : 'nf';
  const [start] = useState(() => ({
    date: event.date?.slice(0, 10) ?? '',
    v: setFrom(set ?? { time, end_time }),
  }));
  const [{ date, v }, setForm] = useState(start);
  const save = useAction(
    (body: SetBody & { date: string }) => api.put<DoneReply>(path('activities', id, 'set'), body),
    {
      invalidate: ACTIVITY_PATHS,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (opening.isOpen()) onClose();
      },
    },
  );
  const isChanged = date !== start.date || v !== start.v;
  const close = useCloseGuard(isChanged, DROPS_FORM, onClose, save.isPending);
  const problem = setError(v, mode) ?? (date ? undefined : 'تاریخ را تعیین کنید.');
  const press = () =>
    save.mutate({ date, ...setBody(v, mode) }, { onError: (error) => toast(errorText(error), 'red') });

  return (
    <Sheet
      open
      onClose={close}
      title={placed ? 'زمان و مکان برگزاری' : 'زمان برگزاری'}
      footer={
        <SendFooter note={problem} title="ثبت" busy={save.isPending} disabled={!!problem} onPress={press} />
      }
    >
      <Stale on={save.isPending} gap={space.s3}>
        <JalaliDateField
          value={date}
          onChange={(day) => setForm((form) => ({ ...form, date: day }))}
          quick={after ? undefined : [0, 1, 7]}
        />
        <SetFields
          v={v}
          onChange={(next) => setForm((form) => ({ ...form, v: next }))}
          use={placed ? (after ? 'after' : 'ahead') : 'plan'}
        />
      </Stale>
    </Sheet>
  );
}
