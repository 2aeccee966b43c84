import { useState } from 'react';
import { ApiError } from '@/core/client';
import { changedFields, useNewest } from '@/core/newest';
import { STEP_DEFAULTS, stepSettings, type TypeSpec, type Values } from '../definitions';
import { type FormIssue, fieldIssues } from '../fields';
import {
  attendanceIssues,
  fieldsAt,
  reportEditBody,
  useFieldInputs,
  useFieldNews,
  valuesAfter,
} from '../form';
import type { RecordAnswer, RecordAttendance, RecordEdit } from '../RecordDetail';
import { markNames, marksOf, type People, peopleAfter, peopleOf } from './people';

export interface StoredReport {
  spec: TypeSpec;
  /** As stored. */
  values: Values;
  attendance?: RecordAttendance | null;
}

/** The report of a record that was held, while it is corrected. What the user leaves alone follows the record. */
export function useReport({ spec, values, attendance }: StoredReport) {
  const inputs = useFieldInputs(spec, values);
  const stored = peopleOf(attendance);
  /** The people as they are here, and as they were in the record when they were last changed. */
  const [changes, setChanges] = useState<{ mine: People; begun: People }>();
  const { mine, begun } = changes ?? { mine: stored, begun: stored };
  const touched = changedFields(marksOf(begun), marksOf(mine));
  const here = peopleAfter(mine, begun, stored, { ...marksOf(stored), ...touched });
  const change = (part: Partial<People>) => setChanges({ mine: { ...here, ...part }, begun: stored });
  const judge = useFieldNews(spec, values);
  const lay = useNewest(marksOf(stored), markNames(here));

  const shown = new Set(
    fieldsAt(spec, valuesAfter(spec, values, inputs.raw, 'edit'), 'edit').map(({ key }) => key),
  );
  const settings = attendance ? (stepSettings(spec, 'attendance') ?? STEP_DEFAULTS.attendance) : undefined;

  const issues: FormIssue[] = [
    ...fieldIssues(spec, inputs.raw, { need: true, shown }),
    ...(settings ? attendanceIssues(here.rows, here.others, 'edit', settings) : []),
  ];
  return {
    inputs,
    shown,
    people: settings && {
      ...here,
      cfg: settings,
      setRows: (next: People['rows']) => change({ rows: next }),
      setOthers: (text: string) => change({ others: text }),
    },
    issues,
    unfinished: inputs.unfinishedIn(shown),
    isChanged: inputs.isChanged || changes !== undefined,
    /** What was done to the attendance, and how it is put back. */
    typed: { changes },
    putBack: (typed: { changes?: typeof changes }) => setChanges(typed.changes),
    /** What the user has changed, over the record as it is by `now`: the people go back as a whole list. */
    bodyFor(now: Pick<RecordAnswer, 'values' | 'attendance'>): RecordEdit {
      const edits = reportEditBody(spec, values, inputs.raw);
      judge(edits.values, now.values ?? {}, inputs.known);
      if (!settings) return edits;
      const theirs = peopleOf(now.attendance);
      const known = marksOf(theirs);
      // whoever was taken off the list meanwhile takes his mark along
      const wanted = marksOf(peopleAfter(mine, begun, theirs, { ...known, ...touched }));
      const all = peopleAfter(mine, begun, theirs, lay(changedFields(known, wanted), known));
      const [issue] = attendanceIssues(all.rows, all.others, 'edit', settings);
      if (issue) throw new ApiError(422, issue.text, { code: 'field', field: issue.key });
      return reportEditBody(spec, values, inputs.raw, { ...all, settings });
    },
  };
}
