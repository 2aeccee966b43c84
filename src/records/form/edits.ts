import {
  isEmpty,
  liveFields,
  type Moment,
  type StepSettings,
  type TypeSpec,
  type Values,
  visibleFields,
} from '../definitions';
import { type Inputs, rawValues, readNumber, typed } from '../fields';
import { attendanceBody } from './attendees';
import { isAskedAt } from './moments';
import type { AttendanceBody, Attendee } from './types';

type Spec = TypeSpec | null | undefined;

const askedAt = (spec: Spec, moment: Moment) =>
  new Set(
    liveFields(spec)
      .filter((field) => field.kind !== 'note' && isAskedAt(field, moment))
      .map(({ key }) => key),
  );

/** A stored record as it will be after an edit: what was emptied is gone, and what isn't asked then stays. */
export function valuesAfter(spec: Spec, stored: Values, raw: Inputs, moment: Moment): Values {
  const asked = askedAt(spec, moment);
  const kept = Object.entries(stored).filter(([key]) => !asked.has(key));
  const given = Object.entries(typed(spec, raw).values).filter(([key]) => asked.has(key));
  return Object.fromEntries([...kept, ...given]);
}

/**
 * What an edit changes: null for what was emptied. The rest isn't sent: a colleague or the AI may have filled it
 * meanwhile. With `clearHidden`, what a change has hidden is emptied as well.
 */
export function editedValues(
  spec: Spec,
  stored: Values,
  raw: Inputs,
  moment: Moment,
  { clearHidden = false } = {},
): Values {
  const after = valuesAfter(spec, stored, raw, moment);
  const visible = visibleFields(spec, after);
  const wasVisible = visibleFields(spec, stored);
  // through the inputs, as those that nobody touched went: an input may show less than was stored
  const before = typed(spec, rawValues(spec, stored)).values;
  const changes = [...askedAt(spec, moment)].flatMap((key) => {
    if (!visible.has(key))
      return clearHidden && wasVisible.has(key) && !isEmpty(stored[key]) ? [[key, null]] : [];
    const isSame = JSON.stringify(after[key]) === JSON.stringify(before[key]);
    return isSame ? [] : [[key, after[key] ?? null]];
  });
  return Object.fromEntries(changes);
}

interface EditedAttendance {
  rows: readonly Attendee[];
  others: string;
  settings: StepSettings['attendance'];
}

/** The body that corrects the report of a stored record. */
export function reportEditBody(
  spec: Spec,
  stored: Values,
  raw: Inputs,
  attendance?: EditedAttendance,
): { values: Values } & AttendanceBody {
  const values = editedValues(spec, stored, raw, 'edit');
  if (!attendance) return { values };
  const { rows, others, settings } = attendance;
  // left out, the old count would stay
  const emptied = settings.others && readNumber(others) === undefined;
  return { values, ...attendanceBody(rows, emptied ? '0' : others, 'edit', settings) };
}
