import { activityKind, familyOfType, isEvent } from '@/records/definitions/families';
import { fieldLabel, liveFields, missingRequired, visibleFields } from '@/records/definitions/fields';
import { type Moment, stageMode } from '@/records/definitions/stages';
import { stepSettings } from '@/records/definitions/steps';
import type { FieldDef, RecordType } from '@/records/definitions/types';
import type { RecordPayload } from '@/records/form/types';
import type { Company } from '../../company/company';
import type { Person } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import { fieldValues } from './payload';

export const wrong = (field: string, text: string) => new Refusal(422, text, { code: 'field', field });

type Filled = Pick<RecordPayload, 'values' | 'plan' | 'done'>;

/** When the record was filled in, as its body tells. */
function momentOf(type: RecordType, body: Filled): Moment | undefined {
  if (familyOfType(type) === 'activity') {
    if (activityKind(type) === 'group') return 'asked';
    return body.plan ? 'planned' : 'reported';
  }
  if (familyOfType(type) !== 'calendar' || !isEvent(type)) return undefined;
  return body.done ? 'reported' : 'planned';
}

/** What is wrong with a value that has the right form. */
function fault(field: FieldDef, value: unknown, company: Company, person: Person): string | false {
  const { kind, list, min, max } = field;
  const values = Array.isArray(value) ? value : [value];
  switch (kind) {
    case 'number':
    case 'money':
      return (
        (Number(value) < (min ?? -Infinity) || Number(value) > (max ?? Infinity)) && 'بیرون از اندازه است'
      );
    case 'choice':
    case 'choices': {
      const offered = company.definitions.lists[list ?? '']?.filter(({ active }) => active) ?? [];
      if (!values.every((key) => offered.some((item) => item.key === key)))
        return 'گزینه‌ای دارد که دیگر در فهرست نیست';
      break;
    }
    case 'person':
      return !company.people.some(({ id }) => id === value) && 'همکاری را نام می‌برد که نیست';
    case 'photo':
    case 'file':
    case 'voice':
      if (!values.every((id) => company.files.get(id)?.personId === person.id))
        return 'پیوستی دارد که به سرور نرسیده است';
  }
  return Array.isArray(value) && value.length > (max ?? Infinity) && `بیش از ${max} مورد دارد`;
}

/** Refuses a value that can't be right. */
export function judgeValue(field: FieldDef, value: unknown, company: Company, person: Person) {
  fieldValues[field.kind].parse(value);
  const what = fault(field, value, company, person);
  if (what) throw wrong(field.key, `«${fieldLabel(field)}» ${what}.`);
}

/** Refuses values that the form doesn't ask for, and those that can't be right. */
export function judgeValues(type: RecordType, body: Filled, company: Company, person: Person) {
  const { values } = body;
  const moment = momentOf(type, body);
  const visible = visibleFields(type.spec, values);
  const fields = liveFields(type.spec).filter(({ key }) => visible.has(key));
  const asked = fields.filter((field) => !moment || !['skip', 'kept'].includes(stageMode(field, moment)));

  for (const [key, value] of Object.entries(values)) {
    const field = asked.find((one) => one.key === key);
    if (!field) throw new Refusal(400, `«${type.code}» doesn't ask for ${key} now`);
    judgeValue(field, value, company, person);
  }

  const needsValues = familyOfType(type) === 'calendar' ? body.done : moment !== 'planned';
  const missing = new Set(needsValues ? missingRequired(type.spec, values) : []);
  const first = asked.find(({ key }) => missing.has(key));
  if (first) throw wrong(first.key, `«${fieldLabel(first)}» را پر کنید.`);
}

/** Refuses a record whose head, time, place or customer isn't as its type asks. */
export function judgeSteps({ spec, name }: RecordType, body: RecordPayload) {
  if (stepSettings(spec, 'head')?.title === 'required' && !body.title)
    throw wrong('title', 'عنوان را بنویسید.');
  if (stepSettings(spec, 'plan')?.time === 'required' && !body.time)
    throw wrong('time', 'ساعت را تعیین کنید.');
  if (stepSettings(spec, 'place')?.required && !body.place)
    throw wrong('place', 'مکان برگزاری را انتخاب کنید.');
  const customer = stepSettings(spec, 'customer');
  if (!customer) return;
  const ctype = body.customer?.split(':')[0];
  if (ctype ? !customer.kinds.includes(ctype) : customer.required)
    throw wrong('customer', `«${name}» برای این نوع مشتری ثبت نمی‌شود.`);
}
