import { splitRef } from '@/services/customers';
import { activityKind, eventHow, familyOfType, type RecordType, stepSettings } from '../definitions';
import { type FormIssue, fieldIssues } from '../fields';
import { attendanceIssues } from './attendees';
import { formMoment, needsValues, optionalAt, shownKeys } from './moments';
import { attendanceOf, headOf, planOf } from './steps';
import type { RecordFormState, Who } from './types';

export interface At {
  today: string;
  /** "HH:MM" */
  now: string;
  who: Who;
}

type Check = (type: RecordType, form: RecordFormState, at: At) => string | false | undefined;

const customer: Check = ({ name, spec }, form) => {
  const step = stepSettings(spec, 'customer');
  if (!step) return undefined;
  if (!form.customer) return step.required && 'مشتری را انتخاب کنید.';
  const ctype = splitRef(form.customer.id)?.ctype ?? '';
  return !step.kinds.includes(ctype) && `«${name}» برای این نوع مشتری ثبت نمی‌شود.`;
};

const title: Check = (type, form) => {
  const head = headOf(type);
  return head?.title === 'required' && !form.title.trim() && `«${head.title_label || 'عنوان'}» را بنویسید.`;
};

const day: Check = (type, form, { today }) => {
  const { ahead, past } = planOf(type);
  if (!form.day) return 'تاریخ را تعیین کنید.';
  if (form.day > today && !ahead) return `«${type.name}» برای روز‌های آینده ثبت نمی‌شود.`;
  return form.day < today && !past && `«${type.name}» برای روزی که گذشته است ثبت نمی‌شود.`;
};

const time: Check = (type, form) => planOf(type).time === 'required' && !form.time && 'ساعت را تعیین کنید.';

const end: Check = (type, form) =>
  planOf(type).end_time &&
  !!form.time &&
  !!form.end &&
  form.end <= form.time &&
  'ساعت پایان باید پس از ساعت شروع باشد.';

/** Today's plan lies ahead, and what is reported is over. */
const hour: Check = (type, form, { today, now }) => {
  if (activityKind(type) !== 'nf' || form.day !== today || !form.time) return undefined;
  if (form.plan) return form.time <= now && 'ساعت این برنامه گذشته است؛ آن را «انجام‌شده» ثبت کنید.';
  return form.time > now && 'این ساعت هنوز نرسیده است؛ آن را «برنامه» ثبت کنید.';
};

/** Only an event that is held at its place asks for one. */
const place: Check = (type, form) =>
  familyOfType(type) === 'activity' &&
  eventHow(type.spec) === 'place' &&
  !!stepSettings(type.spec, 'place')?.required &&
  !form.place &&
  'مکان برگزاری را انتخاب کنید.';

const REQUEST: [string, Check][] = [['customer', customer]];

const OTHERS: [string, Check][] = [
  ['title', title],
  ['day', day],
  ['time', time],
  ['end_time', end],
  ['time', hour],
  ['place', place],
];

/** All that keeps a form from being sent, in the order in which it is shown. */
export function issues(type: RecordType, form: RecordFormState, at: At): FormIssue[] {
  const { today, who } = at;
  const isRequest = familyOfType(type) === 'request';
  const moment = formMoment(type, form, today, who);
  const attendance = attendanceOf(type);
  return [
    ...(isRequest ? REQUEST : OTHERS).flatMap(([key, check]) => {
      const text = check(type, form, at);
      return text ? [{ key, text }] : [];
    }),
    ...fieldIssues(type.spec, form.raw, {
      need: needsValues(type, form, today, who),
      shown: shownKeys(type, form, today, who),
      optional: optionalAt(type.spec, moment),
    }),
    ...(attendance && moment ? attendanceIssues(form.attendees, form.others, moment, attendance) : []),
  ];
}
