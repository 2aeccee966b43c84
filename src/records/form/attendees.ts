import { fa } from '@/core/format';
import { isRecord } from '../definitions/isRecord';
import type { Moment } from '../definitions/stages';
import type { StepSettings } from '../definitions/steps';
import { NAMED } from '../fields/named';
import { readNumber } from '../fields/numbers';
import type { FormIssue } from '../fields/types';
import type { AttendanceBody, Attendee, AttendeeBody, AttendeeRow, AttMark } from './types';

type Settings = StepSettings['attendance'];

export const ATT_MARKS: readonly AttMark[] = ['absent', 'came', 'stayed'];

export const MARK_FA: Record<AttMark, string> = { absent: 'نیامد', came: 'آمد', stayed: 'تا پایان ماند' };

const MOST_OTHERS = 9999;

const isInvitation = (moment: Moment) => moment === 'planned' || moment === 'asked';

function attendee(row: unknown): Attendee | undefined {
  const { id, label, sub, cat, mark } = isRecord(row) ? row : {};
  if (typeof id !== 'string' || !id) return undefined;
  return {
    id,
    label: typeof label === 'string' ? label : '',
    ...(typeof sub === 'string' && sub && { sub }),
    cat: cat === 'other' ? 'other' : 'invited',
    mark: ATT_MARKS.find((one) => one === mark) ?? null,
  };
}

/** The rows of a stored form that can be used, each person once. */
export function cleanAttendees(rows: unknown): Attendee[] {
  const people = (Array.isArray(rows) ? rows : []).flatMap((row) => attendee(row) ?? []);
  return people.filter(({ id }, at) => people.findIndex((one) => one.id === id) === at);
}

/** The rows that the server keeps of a record. People who are called the same are told apart by their own ids. */
export function attendeesOf(rows: readonly AttendeeRow[] | null | undefined): Attendee[] {
  const names = new Set<string>();
  const named = (name: string, own: AttendeeRow['id']) => {
    const id = NAMED + name;
    if (names.has(id)) return `${id} ${own}`;
    names.add(id);
    return id;
  };
  return cleanAttendees(
    rows?.map(({ id, customer, name, cat, mark }) => ({
      id: customer || named(name ?? '', id),
      label: name,
      cat,
      mark,
    })),
  );
}

/** Who was invited needs a mark once the event is over. */
export function attendanceIssues(
  rows: readonly Attendee[],
  others: string,
  moment: Moment,
  settings: Settings,
): FormIssue[] {
  if (isInvitation(moment)) return [];
  const unmarked = settings.invite && rows.find(({ cat, mark }) => cat === 'invited' && !mark);
  const count = settings.others ? readNumber(others) : undefined;
  const isCount =
    count === undefined || (Number.isInteger(count) && Number(count) >= 0 && Number(count) <= MOST_OTHERS);
  return [
    ...(unmarked
      ? [{ key: 'attendance', text: `حضور «${unmarked.label || 'یکی از دعوت‌شدگان'}» را مشخص کنید.` }]
      : []),
    ...(isCount ? [] : [{ key: 'others', text: `شمار دیگر حاضران باید از ۰ تا ${fa(MOST_OTHERS)} باشد.` }]),
  ];
}

const personBody = ({ id, label, cat }: Attendee): AttendeeBody =>
  id.startsWith(NAMED) ? { name: label || id.slice(NAMED.length), cat } : { customer: id, cat };

/** Before the event the invited go out, if there are any; after it everybody, with what became of them. */
export function attendanceBody(
  rows: readonly Attendee[],
  others: string,
  moment: Moment,
  settings: Settings,
): AttendanceBody {
  if (isInvitation(moment)) {
    const invited = settings.invite ? rows.filter(({ cat }) => cat === 'invited') : [];
    return invited.length ? { attendees: invited.map(personBody) } : {};
  }
  const present = settings.invite ? rows : rows.filter(({ cat }) => cat === 'other');
  const count = settings.others ? readNumber(others) : undefined;
  return {
    attendees: present.map((row) => {
      const mark = row.mark ?? (row.cat === 'other' ? 'came' : undefined);
      return { ...personBody(row), ...(mark && { mark }) };
    }),
    ...(typeof count === 'number' && { others: count }),
  };
}
