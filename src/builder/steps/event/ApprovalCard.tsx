import { type EditorContext, Locked, Note, Off } from '@/builder/parts';
import { measureFields } from '@/builder/spec/fields';
import { eventLive, settingLock } from '@/builder/spec/rights';
import { defOf } from '@/builder/spec/settings';
import { approvalFirst, setStep, stepOn } from '@/builder/spec/steps';
import { hasInvited, INVITED, peopleOf, setPeople, setStepSetting } from '@/builder/spec/ways';
import { Select, Toggle } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { FieldDef } from '@/records/definitions';
import { fieldName } from '../settings';
import type { BlockOf } from './BlockOf';

const CODE = 'approval_before';

interface Option {
  value: string;
  label: string;
}

/** Whether a manager approves the event before it is held, and by what he measures it. */
export function ApprovalCard({ ctx, blockOf }: { ctx: EditorContext; blockOf: BlockOf }) {
  const { page, spec, loaded, level, set } = ctx;
  const { catalogue } = page;
  const { c } = useTheme();
  const isOn = approvalFirst(spec);
  const block = blockOf(setStep(spec, CODE, !isOn, catalogue, loaded));

  const lockOf = (key: string) => {
    const setting = defOf(catalogue, CODE)?.settings.find((one) => one.key === key);
    return setting ? settingLock(CODE, setting, eventLive(spec, catalogue), level) : 'family';
  };
  const nameOf = (value: string) => (value === INVITED ? 'شمار دعوت‌شدگان' : fieldName(spec.fields, value));
  const optionsOf = (fields: readonly FieldDef[], current: string | undefined, first: string[] = []) => {
    const values = [...first, ...fields.map(({ key }) => key)];
    // what is chosen and no longer offered can still be taken off
    if (current && !values.includes(current)) values.push(current);
    return values.map((value): Option => ({ value, label: nameOf(value) }));
  };

  const offersInvited = hasInvited(stepOn(spec, 'attendance', catalogue));
  const people = peopleOf(spec);
  const chosen = stepOn(spec, CODE, catalogue)?.budget_field;
  const budget = typeof chosen === 'string' && chosen ? chosen : undefined;
  const locks = [lockOf('people_field'), lockOf('budget_field')];

  const measure = (
    label: string,
    value: string | undefined,
    options: Option[],
    isLocked: boolean,
    change: (next: string | null) => void,
  ) =>
    isLocked ? (
      <Locked label={label} value={value ? nameOf(value) : 'ندارد'} />
    ) : (
      <Select
        label={label}
        value={value}
        placeholder="ندارد"
        allowEmpty="ندارد"
        options={options}
        onChange={change}
      />
    );

  return (
    <Card>
      <CardHeader title="تأیید پیش از برگزاری" />
      <Off off={!level || !!block}>
        <Toggle
          label="مدیر پیش از برگزاری تأیید می‌کند"
          hint={
            (level && block) ||
            'درخواست آن به صف تأیید مدیر می‌رود، حتی اگر پس از زمانش ثبت شود؛ تا تأیید نشود برگزار نمی‌شود.'
          }
          value={isOn}
          onChange={(on) => set((now) => setStep(now, CODE, on, catalogue, loaded))}
        />
      </Off>
      {isOn && (
        <>
          {measure(
            'تعداد مخاطب از',
            people,
            optionsOf(measureFields(spec, 'number'), people, offersInvited ? [INVITED] : []),
            !!locks[0],
            (next) => set((now) => setPeople(now, next, catalogue, loaded)),
          )}
          {measure(
            'فیلد بودجه',
            budget,
            optionsOf(measureFields(spec, 'money'), budget),
            !!locks[1],
            (next) => set((now) => setStepSetting(now, CODE, 'budget_field', next, catalogue, loaded)),
          )}
          <T v="xs" muted>
            قاعده خودکار هر لاین درخواستی را که تعداد مخاطب و بودجه‌اش زیر سقف باشد بی‌تصمیم مدیر می‌پذیرد؛ اگر
            هیچ‌کدام سنجیده نشود، هر درخواست نزد مدیر می‌رود. فقط فیلد‌های مرحله «برنامه» پیشنهاد می‌شوند: پیش از
            برگزاری پرسیده می‌شوند و پس از تأیید عوض نمی‌شوند.
          </T>
          {!offersInvited && !locks[0] && (
            <T v="xs" muted>
              برای سنجش با شمار دعوت‌شدگان، «حضور و غیاب» را با فهرست دعوت‌شدگان روشن کنید.
            </T>
          )}
          {locks.includes('builder') && (
            <Note icon="lock-outline" text="آنچه این تأیید می‌سنجد را سازنده نوع تنظیم می‌کند." />
          )}
          {peopleOf(loaded) === INVITED && people !== INVITED && (
            <Note
              icon="information-outline"
              color={c.amber}
              text="تعداد مخاطب دیگر از دعوت‌شدگان خوانده نمی‌شود."
            />
          )}
        </>
      )}
    </Card>
  );
}
