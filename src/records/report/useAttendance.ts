import { useState } from 'react';
import { ApiError } from '@/core/client';
import { STEP_DEFAULTS, stepSettings, type TypeSpec } from '../definitions';
import { type AttendanceBody, type Attendee, attendanceBody, attendanceIssues, attendeesOf } from '../form';
import type { RecordAttendance } from '../RecordDetail';

/** The marks that were set, and who was added here. Whoever is invited meanwhile comes from the record. */
interface Noted {
  marks: Readonly<Record<string, Attendee['mark']>>;
  added: readonly Attendee[];
}

const NOTHING: Noted = { marks: {}, added: [] };

const isInvited = ({ cat }: Attendee) => cat === 'invited';

export function rowsWith(attendance: RecordAttendance, { marks, added }: Noted): Attendee[] {
  const invited = attendeesOf(attendance.rows).filter(isInvited);
  return [
    ...invited.map((row) => ({ ...row, mark: marks[row.id] ?? row.mark })),
    ...added.filter(({ id }) => !invited.some((row) => row.id === id)),
  ];
}

/** Who came to an event, as it is being held. Without attendance in its record there is nothing to ask. */
export function useAttendance(spec: TypeSpec | undefined, attendance: RecordAttendance | null | undefined) {
  const [noted, setNoted] = useState(NOTHING);
  const [others, setOthers] = useState('');
  if (!attendance) return undefined;

  const cfg = stepSettings(spec, 'attendance') ?? STEP_DEFAULTS.attendance;
  const rows = rowsWith(attendance, noted);
  return {
    cfg,
    rows,
    isChanged: noted !== NOTHING || !!others,
    others,
    setOthers,
    /** What was done here, and how it is put back. */
    typed: { noted: noted === NOTHING ? undefined : noted, others },
    putBack(typed: { noted?: Noted; others: string }) {
      setNoted(typed.noted ?? NOTHING);
      setOthers(typed.others);
    },
    setRows: (next: readonly Attendee[]) =>
      setNoted({
        marks: Object.fromEntries(next.filter(isInvited).map(({ id, mark }) => [id, mark])),
        added: next.filter((row) => !isInvited(row)),
      }),
    issue: attendanceIssues(rows, others, 'held', cfg)[0],
    /** The marks that were set here, for whoever is invited by `now`. */
    body(now: RecordAttendance | null | undefined): AttendanceBody {
      const all = now ? rowsWith(now, noted) : rows;
      const [issue] = attendanceIssues(all, others, 'held', cfg);
      if (issue) throw new ApiError(422, issue.text, { code: 'field', field: 'attendance' });
      return attendanceBody(all, others, 'held', cfg);
    },
  };
}
