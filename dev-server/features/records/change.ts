import { fieldLabel, liveFields, missingRequired } from '@/records/definitions/fields';
import { stageMode } from '@/records/definitions/stages';
import type { RecordType, Values } from '@/records/definitions/types';
import type { AttendeeBody } from '@/records/form/types';
import type { Company } from '../../company/company';
import type { Person } from '../../company/people/people';
import { nameOf, type StoredRecord } from '../../company/records/records';
import { Refusal } from '../../ground/calls';
import { keepFiles, uploadsIn } from '../visits/ownFiles';
import { attendanceOf } from './event';
import { judgeValue, wrong } from './judge';

/** The stored values with a change: null clears one, and what isn't named stays. */
export function changedValues(
  company: Company,
  person: Person,
  type: RecordType,
  stored: Values,
  change: Values,
): Values {
  const after = { ...stored };
  for (const [key, value] of Object.entries(change)) {
    const field = liveFields(type.spec).find((one) => one.key === key);
    if (!field) throw new Refusal(400, `«${type.code}» has no field ${key}`);
    delete after[key];
    if (value === null) continue;
    // files that were there before may be a colleague's
    const before = [stored[key]].flat();
    const added = Array.isArray(value) ? value.filter((one) => !before.includes(one)) : value;
    if (!Array.isArray(added) || added.length) judgeValue(field, added, company, person);
    after[key] = value;
  }
  keepFiles(company, uploadsIn(type, after));
  return after;
}

/** Refuses a report that lacks what it must hold by now. What was missing before may stay so. */
export function judgeReport({ spec }: RecordType, values: Values, before: readonly string[] = []) {
  const missing = missingRequired(spec, values).filter((key) => !before.includes(key));
  const first = liveFields(spec).find(
    (field) => missing.includes(field.key) && stageMode(field, 'held') === 'required',
  );
  if (first) throw wrong(first.key, `«${fieldLabel(first)}» را پر کنید.`);
}

/** Everybody who was invited, with what became of them, and who came besides. */
export function reportedAttendees(
  company: Company,
  type: RecordType,
  { body }: StoredRecord,
  sent: AttendeeBody[] = [],
): AttendeeBody[] {
  const invited = (body.attendees ?? []).filter(({ cat }) => cat === 'invited');
  if (!attendanceOf(type)?.invite) return [...invited, ...sent.filter(({ cat }) => cat === 'other')];
  const isSame = (one: AttendeeBody) => (row: AttendeeBody) =>
    row.customer === one.customer && row.name === one.name;
  const unmarked = invited.find((one) => !sent.find(isSame(one))?.mark);
  if (unmarked) throw wrong('attendance', `حضور «${nameOf(company, unmarked)}» را مشخص کنید.`);
  return sent;
}
