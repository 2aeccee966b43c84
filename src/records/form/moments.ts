import {
  activityKind,
  type FieldDef,
  familyOfType,
  isEvent,
  liveFields,
  type Moment,
  type RecordType,
  stageMode,
  stepSettings,
  type TypeSpec,
  type Values,
  visibleFields,
} from '../definitions';
import { typed } from '../fields';
import { attendanceOf } from './steps';
import type { FormMoment, RecordFormState, Who } from './types';

type Form = Pick<RecordFormState, 'day' | 'done' | 'plan' | 'raw'>;

const REP: Who = { role: 'rep', forOther: false };

/** An event without approval goes into the plan, or is reported: its day says which, and today the user. */
export const effectivePlan = (type: RecordType, form: Pick<Form, 'day' | 'plan'>, today: string): boolean =>
  activityKind(type) === 'nf' && (form.day === today ? form.plan : form.day > today);

function mayMark(who: Who, allowed: 'rep_or_manager' | 'rep' | 'manager'): boolean {
  if (allowed === 'rep') return who.role === 'rep' && !who.forOther;
  return allowed === 'rep_or_manager' || who.role !== 'rep';
}

/** Whether the form asks if it is done already. */
export function doneOffered(type: RecordType, form: Pick<Form, 'day'>, today: string, who: Who): boolean {
  const done = stepSettings(type.spec, 'done');
  return (
    familyOfType(type) === 'calendar' && !!done && !done.by_day && form.day <= today && mayMark(who, done.who)
  );
}

/** Whether it goes out as done: a mark that is no longer offered doesn't count. */
export const isDone = (type: RecordType, form: Pick<Form, 'day' | 'done'>, today: string, who: Who) =>
  form.done && doneOffered(type, form, today, who);

export function formMoment(
  type: RecordType,
  form: Pick<Form, 'day' | 'done' | 'plan'>,
  today: string,
  who: Who,
): FormMoment | undefined {
  const family = familyOfType(type);
  if (family === 'activity') {
    if (activityKind(type) === 'group') return 'asked';
    return effectivePlan(type, form, today) ? 'planned' : 'reported';
  }
  if (family !== 'calendar' || !isEvent(type)) return undefined;
  return isDone(type, form, today, who) ? 'reported' : 'planned';
}

/** Whether required fields must be filled by now. */
export const needsValues = (type: RecordType, form: Form, today: string, who: Who): boolean =>
  familyOfType(type) === 'calendar'
    ? isDone(type, form, today, who)
    : formMoment(type, form, today, who) !== 'planned';

/** The fields that may stay empty at that moment. */
export const optionalAt = (
  spec: TypeSpec | null | undefined,
  moment: Moment | null | undefined,
): Set<string> =>
  new Set(
    liveFields(spec)
      .filter((field) => moment && stageMode(field, moment) === 'optional')
      .map(({ key }) => key),
  );

export const isAskedAt = (field: FieldDef, moment: Moment): boolean =>
  !['skip', 'kept'].includes(stageMode(field, moment));

/** The fields that the form shows now. */
export function shownKeys(type: RecordType, form: Form, today: string, who: Who = REP): Set<string> {
  const visible = visibleFields(type.spec, typed(type.spec, form.raw).values);
  const moment = formMoment(type, form, today, who);
  if (!moment) return visible;
  const early = liveFields(type.spec).filter((field) => !isAskedAt(field, moment));
  return new Set([...visible].filter((key) => !early.some((field) => field.key === key)));
}

/** The fields that are asked at a moment, for values as stored. */
export function fieldsAt(spec: TypeSpec | null | undefined, values: Values, moment: Moment): FieldDef[] {
  const visible = visibleFields(spec, values);
  return liveFields(spec).filter(
    (field) => field.kind !== 'note' && visible.has(field.key) && isAskedAt(field, moment),
  );
}

export function attendanceAsked(type: RecordType, form: Form, today: string, who: Who): boolean {
  const settings = attendanceOf(type);
  const moment = formMoment(type, form, today, who);
  return !!settings && !!moment && (moment === 'reported' || settings.invite);
}
