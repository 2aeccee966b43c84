import {
  activityKind,
  eventHow,
  familyOfType,
  hasStep,
  type RecordType,
  shownValues,
  type Values,
} from '../definitions';
import { typed } from '../fields';
import { attendanceBody } from './attendees';
import { effectivePlan, formMoment, isDone, shownKeys } from './moments';
import { attendanceOf, headOf, planOf, takesNote } from './steps';
import type { RecordFormState, RecordPayload, Who } from './types';

interface Context {
  today: string;
  who: Who;
  /** The rep for whom the record is made. */
  rep?: string | null;
}

/** The part of a body that only some records have: what is empty is left out. */
function filled<Part extends object>(part: Part): Partial<Part> {
  const members = Object.entries(part).filter(([, value]) => value !== '' && value !== undefined);
  return Object.fromEntries(members) as Partial<Part>;
}

/** The values of the fields that are asked now; one without a value is left out. */
export function bodyValues(type: RecordType, form: RecordFormState, today: string, who?: Who): Values {
  const asked = shownKeys(type, form, today, who);
  const values = shownValues(type.spec, typed(type.spec, form.raw).values);
  return Object.fromEntries(Object.entries(values).filter(([key]) => asked.has(key)));
}

function placeOf({ spec }: RecordType, { place, placeId }: RecordFormState): RecordPayload['place'] {
  if (!place || eventHow(spec) !== 'place' || !hasStep(spec, 'place')) return undefined;
  return { customer: place.id, ...(placeId !== null && { place_id: placeId }) };
}

function attendance(type: RecordType, form: RecordFormState, { today, who }: Context) {
  const settings = attendanceOf(type);
  const moment = formMoment(type, form, today, who);
  return settings && moment ? attendanceBody(form.attendees, form.others, moment, settings) : {};
}

/** What goes to the server. Its own fields depend on where records of the type belong. */
export function buildBody(type: RecordType, form: RecordFormState, context: Context): RecordPayload {
  const { today, who, rep } = context;
  const family = familyOfType(type);
  const shared = {
    type: type.code,
    version: type.version,
    client_id: form.clientId,
    day: form.day,
    values: bodyValues(type, form, today, who),
  };
  if (family === 'request') {
    return { ...shared, ...filled({ customer: hasStep(type.spec, 'customer') ? form.customer?.id : '' }) };
  }

  const plan = planOf(type);
  const head = headOf(type);
  const time = plan.time === 'none' ? '' : form.time;
  const times = filled({ time, end_time: plan.end_time && time ? form.end : '' });
  const title = head && head.title !== 'none' ? form.title.trim() : '';
  const kind = head?.kind_list ? form.kind : '';

  if (family === 'calendar') {
    const note = takesNote(type) ? form.note.trim() : '';
    return {
      ...shared,
      ...times,
      ...filled({ rep: rep ?? '', title, kind, note }),
      done: isDone(type, form, today, who),
    };
  }
  return {
    ...shared,
    ...times,
    title,
    kind,
    ...filled({
      place_text: form.placeText.trim(),
      plan: activityKind(type) === 'nf' ? effectivePlan(type, form, today) : undefined,
      place: placeOf(type, form),
    }),
    ...attendance(type, form, context),
  };
}
