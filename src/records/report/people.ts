import { en, fa } from '@/core/format';
import { type FieldNames, relisted } from '@/core/newest';
import { figure } from '@/core/reads';
import { ATT_MARKS, type Attendee, attendeesOf, MARK_FA } from '../form';
import type { RecordAttendance } from '../RecordDetail';

/** Who came to an event, and how many more did, as typed. */
export interface People {
  rows: readonly Attendee[];
  others: string;
}

export const peopleOf = (attendance: RecordAttendance | null | undefined): People => ({
  rows: attendeesOf(attendance?.rows),
  others: fa(figure(attendance?.counts?.others) || ''),
});

/** What became of each, by his id, and the others: two people may correct different ones. */
export type Marks = Readonly<Record<string, string | null | undefined>>;

export const marksOf = ({ rows, others }: People): Marks => ({
  ...Object.fromEntries(rows.map(({ id, mark }) => [id, mark])),
  // a keypad may write other digits than a stored count is shown in
  others: fa(en(others)),
});

export const markNames = ({ rows }: People): FieldNames<Marks> => ({
  ...Object.fromEntries(
    rows.map(({ id, label }) => [
      id,
      (mark) => `${label}: ${MARK_FA[ATT_MARKS.find((one) => one === mark) ?? 'absent']}`,
    ]),
  ),
  others: 'شمار دیگر حاضران',
});

/** Whoever was added or taken out since the list was `begun` is added to the one of `now`, or taken out there. */
export const peopleAfter = (mine: People, begun: People, now: People, marks: Marks): People => ({
  rows: relisted(mine.rows, begun.rows, now.rows, ({ id }) => id).map((row) => ({
    ...row,
    mark: ATT_MARKS.find((one) => one === marks[row.id]) ?? null,
  })),
  others: marks.others ?? '',
});
