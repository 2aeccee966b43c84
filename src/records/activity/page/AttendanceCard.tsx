import { useState } from 'react';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { Card, CardHeader } from '@/core/layout';
import { figure } from '@/core/reads';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { STEP_DEFAULTS, stepSettings, type TypeSpec } from '@/records/definitions';
import { Facts } from '@/records/facts';
import type { AttendanceRow, RecordAttendance } from '@/records/RecordDetail';
import { useUser } from '@/services/session';
import type { EventRecord } from '../types';
import { InviteSheet } from './InviteSheet';

interface AttendanceCardProps {
  event: EventRecord;
  spec: TypeSpec;
  attendance: RecordAttendance;
  /** The event is gone, and stands for what is typed alone. */
  isOver: boolean;
  /** Whether invitations were changed that would be lost with the page. */
  onTyped: (isTyped: boolean) => void;
}

const CHANGEABLE = ['planned', 'pending', 'approved'];

/** Who is invited to an event, and after it who came. */
export function AttendanceCard({ event, spec, attendance, isOver, onTyped }: AttendanceCardProps) {
  const user = useUser();
  const [isOpen, setOpen] = useState(false);
  const { status, held_at, rep_id } = event;
  const { invite } = stepSettings(spec, 'attendance') ?? STEP_DEFAULTS.attendance;
  const isHeld = !!held_at || status === 'done';
  const isMine = String(rep_id) === user.id;
  const mayInvite = !isOver && isMine && invite && !isHeld && CHANGEABLE.includes(status);

  const all = attendance.rows ?? [];
  const rows = [...all.filter(({ cat }) => cat !== 'other'), ...all.filter(({ cat }) => cat === 'other')];
  const none = () => {
    if (isHeld) return 'کسی با نام ثبت نشده است.';
    return invite ? 'هنوز کسی دعوت نشده است.' : 'حاضران پس از برگزاری ثبت می‌شوند.';
  };
  return (
    <Card>
      <CardHeader
        title={isHeld ? 'حضور و غیاب' : 'دعوت‌شدگان'}
        end={mayInvite && <Button small title="تغییر دعوت‌شدگان" onPress={() => setOpen(true)} />}
      />
      {(isHeld || invite) && (
        <T v="small" muted>
          {summary(attendance, isHeld, invite)}
        </T>
      )}
      {rows.length > 0 ? (
        <Facts rows={rows.map((row) => [row.name || 'مشتری', <Mark key={row.id} row={row} />])} />
      ) : (
        <T v="small" muted>
          {none()}
        </T>
      )}
      {isOpen && (
        <InviteSheet
          id={event.id}
          rows={all}
          isApproved={status === 'approved'}
          isOver={!mayInvite}
          onClose={() => setOpen(false)}
          onTyped={onTyped}
        />
      )}
    </Card>
  );
}

function summary({ counts }: RecordAttendance, isHeld: boolean, invite: boolean): string {
  const count = (n: number | null | undefined, what: string) => `${fa(n ?? 0)} ${what}`;
  const invited = invite && count(counts?.invited, 'دعوت‌شده');
  if (!isHeld) return invited || '';
  return [
    invited,
    count(counts?.came, 'آمد'),
    count(counts?.stayed, 'تا پایان ماند'),
    invite && count(counts?.absent, 'نیامد'),
    !!figure(counts?.others) && count(counts?.others, 'حاضر بی‌نام'),
  ]
    .filter(Boolean)
    .join('، ');
}

function Mark({ row: { cat, mark, mark_fa } }: { row: AttendanceRow }) {
  const { c } = useTheme();
  const color = mark === 'absent' ? c.red : mark === 'stayed' ? c.green : undefined;
  return (
    <T v="small" color={color}>
      {mark_fa ? mark_fa + (cat === 'other' ? ' (دعوت نشده بود)' : '') : 'دعوت‌شده'}
    </T>
  );
}
