import { useState } from 'react';
import { api, path } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { useCloseGuard } from '@/core/navigation';
import { relisted, useTellTyped } from '@/core/newest';
import { readNewest, useAction } from '@/core/reads';
import { Sheet } from '@/core/sheets';
import { Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { type Attendee, attendanceBody, attendeesOf, useFieldInputs, useRefusal } from '@/records/form';
import { AttendanceEditor } from '@/records/form/attendance';
import { DROPS_FORM, FormOver, SendFooter } from '@/records/form/cards';
import type { AttendanceRow, RecordAnswer } from '@/records/RecordDetail';
import { useTypedOutlivesApp } from '@/services/away';
import { ACTIVITY_PATHS } from '@/services/refreshes';

interface InviteSheetProps {
  id: number;
  rows: readonly AttendanceRow[];
  /** A manager has approved the event for so many people. */
  isApproved: boolean;
  /** Nobody is invited any more; what was changed here stays. */
  isOver: boolean;
  onClose: () => void;
  onTyped: (isTyped: boolean) => void;
}

const INVITATIONS = { invite: true, others: false };

const invitedIn = (rows: readonly AttendanceRow[] | null | undefined): readonly Attendee[] =>
  attendeesOf(rows).filter(({ cat }) => cat === 'invited');

const NO_FIELDS = {};

/** Changes who is invited. */
export function InviteSheet({ id, rows, isApproved, isOver, onClose, onTyped }: InviteSheetProps) {
  const toast = useToast();
  const inputs = useFieldInputs(undefined, NO_FIELDS);
  const stored = invitedIn(rows);
  /** The list as it is here, and as it was in the record when it was last changed. */
  const [changes, setChanges] = useState<{ mine: typeof stored; begun: typeof stored }>();
  /** Whoever was added or taken off here, over what somebody else has made of the list. */
  const after = (now: typeof stored) =>
    changes ? relisted(changes.mine, changes.begun, now, (person) => person.id) : now;
  useTypedOutlivesApp({
    name: `invite-${id}`,
    isChanged: !!changes,
    typed: () => ({ changes }),
    putBack: (typed) => setChanges(typed.changes),
  });

  useTellTyped(!!changes, onTyped);

  const address = path('records', id);
  const save = useAction(
    async () => {
      const { attendance } = await readNewest<RecordAnswer>(address);
      const invited = attendanceBody(after(invitedIn(attendance?.rows)), '', 'planned', INVITATIONS);
      // an empty list takes the last guest off
      return api.patch<DoneReply>(address, { attendees: [], ...invited });
    },
    {
      invalidate: ACTIVITY_PATHS,
      refreshWhenUnsure: true,
      onSuccess: ({ message }) => {
        toast(message);
        if (inputs.isOpen()) onClose();
      },
    },
  );
  const close = useCloseGuard(!!changes, DROPS_FORM, onClose, save.isPending);
  const onError = useRefusal(inputs, 'attendance');
  const press = () => save.mutate(undefined, { onError });

  return (
    <Sheet
      open
      onClose={close}
      title="دعوت‌شدگان"
      footer={
        <SendFooter
          note={inputs.server?.text}
          title="ذخیره"
          busy={save.isPending}
          disabled={isOver}
          onPress={press}
        />
      }
    >
      <Stale on={save.isPending} gap={space.s3}>
        {isOver && !save.isPending && <FormOver />}
        {isApproved && (
          <T v="small" muted>
            پس از تأیید، نام‌ها عوض یا کم می‌شوند؛ اگر تأیید با شمار دعوت‌شدگان بوده است، شمارشان بیشتر نمی‌شود.
          </T>
        )}
        <AttendanceEditor
          cfg={INVITATIONS}
          heading={false}
          marks={false}
          rows={after(stored)}
          onChange={(mine) => {
            setChanges({ mine, begun: stored });
            inputs.setServer(undefined);
          }}
        />
      </Stale>
    </Sheet>
  );
}
