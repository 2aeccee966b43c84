import { fieldLabel } from '@/records/definitions/fields';
import { fieldStage } from '@/records/definitions/stages';
import { findStep } from '@/records/definitions/steps';
import type { TypeSpec } from '@/records/definitions/types';
import { type Catalogue, stepOn } from './steps';
import { hasInvited } from './ways';

/** What doesn't go together among the steps of an event: the first fault that is found. */
export function waysProblem(spec: TypeSpec, catalogue: Catalogue = []): string | undefined {
  const isOn = (code: string) => !!findStep(spec, code);
  const checkin = stepOn(spec, 'checkin', catalogue);
  const held = !!checkin;
  const location = checkin?.location ?? 'none';
  const approval = findStep(spec, 'approval_before')?.settings ?? {};

  if (isOn('done') && held)
    return 'یک رویداد یا با «انجام شد» تیک می‌خورد یا با «برگزار شد» ثبت می‌شود، نه هر دو.';
  if (!isOn('done') && !held) return 'روش انجام این رویداد را تعیین کنید: «انجام شد» یا «برگزار شد».';
  if (held && location !== 'none' && location !== 'place')
    return 'موقعیت «برگزار شد» در رویداد یا گرفته نمی‌شود یا باید در محل باشد.';
  if (isOn('place_time') !== held || isOn('approval') !== held)
    return held
      ? 'رویدادی که با «برگزار شد» ثبت می‌شود «مکان و زمان تعیین‌شده» و «تصمیم» را دارد.'
      : '«مکان و زمان تعیین‌شده» و «تصمیم» فقط برای رویدادی است که با «برگزار شد» ثبت می‌شود.';
  const atPlace = held && location === 'place';
  if (isOn('place') !== atPlace)
    return atPlace
      ? 'رویدادی که باید در محل برگزار شود «مکان تعیین‌شده» را دارد.'
      : '«مکان تعیین‌شده» فقط برای رویدادی است که «برگزار شد» آن باید در محل باشد.';
  if (isOn('approval_before') && !held)
    return '«تأیید پیش از برگزاری» فقط برای رویدادی است که با «برگزار شد» ثبت می‌شود.';
  if (isOn('attendance') && !held) return '«حضور و غیاب» فقط برای رویدادی است که با «برگزار شد» ثبت می‌شود.';
  const attendance = findStep(spec, 'attendance');
  if (approval.people_invited === true && !hasInvited(attendance && (attendance.settings ?? {})))
    return 'تعداد مخاطب از دعوت‌شدگان خوانده می‌شود؛ گام «حضور و غیاب» را با فهرست دعوت‌شدگان روشن کنید.';
  if (approval.people_invited === true && approval.people_field)
    return 'تعداد مخاطب یا از یک فیلد خوانده می‌شود یا از دعوت‌شدگان، نه هر دو.';
  const late = [approval.people_field, approval.budget_field]
    .map((key) => spec.fields.find((field) => field.key === key))
    .find((field) => field && fieldStage(field) !== 'plan');
  return (
    late &&
    `«${fieldLabel(late)}» را تأیید پیش از برگزاری می‌سنجد: مرحله آن باید «برنامه» باشد تا پیش از برگزاری پرسیده شود و پس از تأیید عوض نشود.`
  );
}
