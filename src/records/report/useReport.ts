import { useState } from 'react';
import { fa } from '@/core/format';
import { STEP_DEFAULTS, stepSettings, type TypeSpec, type Values } from '../definitions';
import { type FormIssue, fieldIssues } from '../fields';
import {
  type Attendee,
  attendanceIssues,
  attendeesOf,
  fieldsAt,
  reportEditBody,
  useFieldInputs,
  valuesAfter,
} from '../form';
import type { RecordAttendance, RecordEdit } from '../RecordDetail';

export interface StoredReport {
  spec: TypeSpec;
  /** As stored. */
  values: Values;
  attendance?: RecordAttendance | null;
}

/** The report of a record that was held, while it is corrected. What the user leaves alone follows the record. */
export function useReport({ spec, values, attendance }: StoredReport) {
  const inputs = useFieldInputs(spec, values);
  const [changedRows, setRows] = useState<readonly Attendee[]>();
  const [changedOthers, setOthers] = useState<string>();

  const shown = new Set(
    fieldsAt(spec, valuesAfter(spec, values, inputs.raw, 'edit'), 'edit').map(({ key }) => key),
  );
  const settings = attendance && (stepSettings(spec, 'attendance') ?? STEP_DEFAULTS.attendance);
  const rows = changedRows ?? attendeesOf(attendance?.rows);
  const others = changedOthers ?? fa(attendance?.counts?.others || '');
  const people = settings ? { rows, others, settings } : undefined;

  const issues: FormIssue[] = [
    ...fieldIssues(spec, inputs.raw, { need: true, shown }),
    ...(people ? attendanceIssues(rows, others, 'edit', people.settings) : []),
  ];
  return {
    inputs,
    shown,
    people: people && { ...people, cfg: people.settings, setRows, setOthers },
    issues,
    unfinished: inputs.unfinishedIn(shown),
    isChanged: inputs.isChanged || changedRows !== undefined || changedOthers !== undefined,
    /** What was done to the attendance, and how it is put back. */
    typed: { rows: changedRows, others: changedOthers },
    putBack(typed: { rows?: readonly Attendee[]; others?: string }) {
      setRows(typed.rows);
      setOthers(typed.others);
    },
    body: (): RecordEdit => reportEditBody(spec, values, inputs.raw, people),
  };
}
