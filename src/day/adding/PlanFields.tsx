import { Field, toggled } from '@/core/controls';
import type { ApiRead } from '@/core/reads';
import { T } from '@/core/text';
import { CustomerPicker } from '@/services/customers';
import { TimeSelect } from '@/services/selects';
import { type CompanionChoice, CompanionPicker } from '../plans/companions';
import type { CenterData } from './CenterData';
import { CenterDoctors } from './CenterDoctors';
import type { Chosen } from './chosen';
import type { PlanForm } from './planForm';

interface PlanFieldsProps {
  form: PlanForm;
  onChange: (change: (before: PlanForm) => Partial<PlanForm>) => void;
  chosen: Chosen;
  /** Of the chosen customer, when that is a centre. */
  centerRead: ApiRead<CenterData> | undefined;
  companion: CompanionChoice;
}

/** What an item that is no record asks for. */
export function PlanFields({ form, onChange, chosen, centerRead, companion }: PlanFieldsProps) {
  const { time, customer, title, note, doctors } = form;
  return (
    <>
      <TimeSelect
        label="ساعت قرار (اختیاری)"
        value={time}
        onChange={(next) => onChange(() => ({ time: next }))}
      />
      {time !== '' && (
        <T v="small" muted>
          {centerRead
            ? 'ساعت قرار فقط برای خود مرکز است؛ پزشکان انتخاب‌شده بدون ساعت اضافه می‌شوند.'
            : 'ساعت قرار در برنامه با قفل نشان داده می‌شود و نیم ساعت پیش از آن یادآوری می‌آید.'}
        </T>
      )}
      {chosen.needsCustomer ? (
        <CustomerPicker
          value={customer}
          onChange={(next) => onChange(() => ({ customer: next, doctors: [] }))}
        />
      ) : (
        <Field
          label="عنوان"
          placeholder="مثلاً جلسه با مدیر محصول"
          maxLength={200}
          value={title}
          onChangeText={(text) => onChange(() => ({ title: text }))}
        />
      )}
      {centerRead && (
        <CenterDoctors
          q={centerRead}
          picked={doctors}
          onToggle={(ref) => onChange((before) => ({ doctors: toggled(before.doctors, ref) }))}
        />
      )}
      {chosen.isDouble && <CompanionPicker of={companion} />}
      <Field
        label="یادداشت"
        multiline
        maxLength={300}
        value={note}
        onChangeText={(text) => onChange(() => ({ note: text }))}
      />
    </>
  );
}
