import { condFields } from '@/records/definitions/conditions';
import { fieldLabel } from '@/records/definitions/fields';
import { fieldStage, type Stage } from '@/records/definitions/stages';
import type { FieldDef } from '@/records/definitions/types';

/** When a field of an event is asked. */
export const STAGE_CHOICES: readonly { id: Stage; label: string; hint: string }[] = [
  {
    id: 'plan',
    label: 'برنامه',
    hint: 'با برنامه یا درخواست پرسیده می‌شود و پس از تأیید مدیر ثابت می‌ماند.',
  },
  {
    id: 'report',
    label: 'گزارش',
    hint: 'فقط هنگام «برگزار شد» یا گزارش آن پرسیده می‌شود؛ تا پایان روز بعد ویرایش‌پذیر است.',
  },
  { id: 'both', label: 'هر دو', hint: 'در برنامه اختیاری است و هنگام گزارش پر یا ویرایش می‌شود.' },
];

/** What a record goes through, in this order. */
export const STAGES = ['plan', 'capture', 'save', 'process', 'review', 'decide', 'effects'] as const;

export const STAGE_FA: Record<(typeof STAGES)[number], string> = {
  plan: 'برنامه',
  capture: 'ثبت',
  save: 'ذخیره',
  process: 'پردازش',
  review: 'مرور',
  decide: 'تصمیم',
  effects: 'پیامد‌ها',
};

/** A field that is asked with the plan can't wait for one that is asked later. */
export function stageProblem(field: FieldDef, fields: ReadonlyMap<string, FieldDef>): string | undefined {
  if (fieldStage(field) !== 'plan') return undefined;
  const other = [field.show_if, field.required_if]
    .flatMap((condition) => [...condFields(condition)].sort())
    .map((key) => fields.get(key))
    .find((one) => one && fieldStage(one) === 'report');
  return (
    other &&
    `شرط فیلد «${fieldLabel(field)}» (برنامه) فیلد «${fieldLabel(other)}» (گزارش) را می‌خواند که هنگام برنامه‌ریزی پرسیده نمی‌شود.`
  );
}
