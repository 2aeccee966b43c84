import { AttendanceEditor } from '../attendance';
import { attendanceAsked } from '../moments';
import { attendanceOf } from '../steps';
import type { RecordFormHandle } from '../types';

/** Who is invited, or came. */
export function AttendanceCard({ s }: { s: RecordFormHandle }) {
  const { type, form, today, who, moment, errorFor, server, set } = s;
  const cfg = type && attendanceOf(type);
  if (!cfg || !form || !attendanceAsked(type, form, today, who)) return null;
  return (
    <AttendanceEditor
      cfg={cfg}
      marks={moment === 'reported'}
      rows={form.attendees}
      onChange={s.setAttendees}
      others={form.others}
      onOthers={(others) => set({ others })}
      error={errorFor('attendance') ?? errorFor('others')}
      finding={server?.key === 'attendance' || server?.key === 'others' ? server : undefined}
    />
  );
}
