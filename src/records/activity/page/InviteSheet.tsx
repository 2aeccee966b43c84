import { useState } from 'react';
import { api, path } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { useCloseGuard } from '@/core/navigation';
import { useAction } from '@/core/reads';
import { Sheet, useOpening } from '@/core/sheets';
import { errorText, Stale } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import { type Attendee, attendanceBody, attendeesOf, findingOf } from '@/records/form';
import { AttendanceEditor } from '@/records/form/attendance';
import { DROPS_FORM, SendFooter } from '@/records/form/cards';
import type { AttendanceRow, RecordEdit } from '@/records/RecordDetail';
import { ACTIVITY_PATHS } from '@/services/refreshes';

interface InviteSheetProps {
  id: number;
  rows: readonly AttendanceRow[];
  /** A manager has approved the event for so many people. */
  isApproved: boolean;
  onClose: () => void;
}

const INVITATIONS = { invite: true, others: false };

/** Changes who is invited. */
export function InviteSheet({ id, rows, isApproved, onClose }: InviteSheetProps) {
  const toast = useToast();
  const opening = useOpening();
  const [start] = useState(() => attendeesOf(rows).filter(({ cat }) => cat === 'invited'));
  const [invited, setInvited] = useState<readonly Attendee[]>(start);
  const [refusal, setRefusal] = useState<string>();
  const save = useAction((body: RecordEdit) => api.patch<DoneReply>(path('records', id), body), {
    invalidate: ACTIVITY_PATHS,
    refreshWhenUnsure: true,
    onSuccess: ({ message }) => {
      toast(message);
      if (opening.isOpen()) onClose();
    },
  });
  const close = useCloseGuard(invited !== start, DROPS_FORM, onClose, save.isPending);
  const press = () =>
    save.mutate(
      // an empty list takes the last guest off
      { attendees: [], ...attendanceBody(invited, '', 'planned', INVITATIONS) },
      {
        onError: (error) => {
          const finding = findingOf(error);
          if (finding && opening.isOpen()) setRefusal(finding.text);
          else toast(errorText(error), 'red');
        },
      },
    );

  return (
    <Sheet
      open
      onClose={close}
      title="دعوت‌شدگان"
      footer={<SendFooter note={refusal} title="ذخیره" busy={save.isPending} onPress={press} />}
    >
      <Stale on={save.isPending} gap={space.s3}>
        {isApproved && (
          <T v="small" muted>
            پس از تأیید، نام‌ها عوض یا کم می‌شوند؛ اگر تأیید با شمار دعوت‌شدگان بوده است، شمارشان بیشتر نمی‌شود.
          </T>
        )}
        <AttendanceEditor
          cfg={INVITATIONS}
          heading={false}
          marks={false}
          rows={invited}
          onChange={(next) => {
            setInvited(next);
            setRefusal(undefined);
          }}
        />
      </Stale>
    </Sheet>
  );
}
