import { useState } from 'react';
import { api, path } from '@/core/client';
import { JalaliDateField } from '@/core/dates';
import { type DoneReply, useFailToast } from '@/core/done';
import { useCloseGuard } from '@/core/navigation';
import { changedFields, useNewest, useTellTyped } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { Stale } from '@/core/status';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { DROPS_FORM, FormOver, SendFooter } from '@/records/form/cards';
import { type SetBody, SetFields, setBody } from '@/records/form/event-set';
import { ACTIVITY_PATHS } from '@/services/refreshes';
import { isPlaced } from '../isPlaced';
import type { EventRecord } from '../types';
import { formOf, modeOf, problemOf, SET_NAMES, type SetForm } from './setForm';

interface SetSheetProps {
  event: EventRecord;
  onClose: () => void;
  onTyped: (isTyped: boolean) => void;
}

/** Sets when and where an event is to be held. */
export function SetSheet({ event, onClose, onTyped }: SetSheetProps) {
  const toast = useToast();
  const fail = useFailToast();
  const opening = useOpening();
  const { id, after } = event;
  const placed = isPlaced(event);
  const [start] = useState(() => formOf(event));
  const [form, setForm] = useState(start);
  const lay = useNewest(start, SET_NAMES);
  const save = useAction(
    async (touched: Partial<SetForm>) => {
      const { date, hours, place } = lay(touched, formOf(await readNewest(path('activities', id))));
      const body: SetBody & { date: string } = { date, ...setBody({ ...hours, ...place }, modeOf(event)) };
      return api.put<DoneReply>(path('activities', id, 'set'), body);
    },
    {
      invalidate: ACTIVITY_PATHS,
      isForm: true,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (opening.isOpen()) onClose();
      },
    },
  );
  const isTyped = form !== start;
  useTellTyped(isTyped, onTyped);
  const close = useCloseGuard(isTyped, DROPS_FORM, onClose, save.isPending);
  const problem = problemOf(form, event);
  const isOver = !event.can_set && !save.isPending;
  const press = () => save.mutate(changedFields(start, form), { onError: fail });

  return (
    <Sheet
      open
      onClose={close}
      title={placed ? 'زمان و مکان برگزاری' : 'زمان برگزاری'}
      footer={
        <SendFooter
          note={problem}
          title="ثبت"
          busy={save.isPending}
          disabled={!!problem || isOver}
          onPress={press}
        />
      }
    >
      <Stale on={save.isPending} gap={space.s3}>
        {isOver && <FormOver />}
        <JalaliDateField
          value={form.date}
          onChange={(date) => setForm((before) => ({ ...before, date }))}
          quick={after ? undefined : [0, 1, 7]}
        />
        <SetFields
          v={{ ...form.hours, ...form.place }}
          onChange={({ time, end, ...place }) =>
            setForm((before) => ({ ...before, hours: { time, end }, place }))
          }
          use={placed ? (after ? 'after' : 'ahead') : 'plan'}
        />
      </Stale>
    </Sheet>
  );
}
