import type { FieldKindDef, Named } from '@/builder/TypeCatalogue';
import { Select, Toggle } from '@/core/controls';
import { type FieldDef, isNumeric } from '@/records/definitions';
import { ConditionEditor } from '../condition';
import { DefaultInput } from './DefaultInput';
import { NumberInput } from './NumberInput';
import type { FieldDraft } from './useFieldDraft';

interface OwnPartProps {
  draft: FieldDraft;
  def: FieldKindDef | undefined;
  lists: readonly Named[];
  /** All fields of the form, with this one as it is edited. */
  fields: readonly FieldDef[];
}

/** What can be said of a field that the type's family knows nothing of. */
export function OwnPart({ draft, def, lists, fields }: OwnPartProps) {
  const { field, texts, kindChanges, put, setText } = draft;
  const { key, kind, list, required } = field;
  const takes = (name: FieldKindDef['settings'][number]) => !!def?.settings.includes(name);
  const numbers = { field, texts, setText };
  const isNote = kind === 'note';
  return (
    <>
      {takes('free') && (
        <Toggle
          label="نامی که در فهرست نیست هم نوشته می‌شود"
          hint="برای سخنران یا مهمانی که مشتری زلوان نیست: یک مشتری از فهرست، یا نامی که نوشته می‌شود."
          value={!!field.free}
          onChange={(free) => put({ free })}
        />
      )}
      {takes('min') && <NumberInput {...numbers} name="min" />}
      {takes('max') && (
        <NumberInput
          {...numbers}
          name="max"
          hint={isNumeric(kind) ? undefined : 'خالی: اندازه پیش‌فرض برنامه'}
        />
      )}
      {takes('whole') && (
        <Toggle label="فقط عدد بدون اعشار" value={!!field.whole} onChange={(whole) => put({ whole })} />
      )}
      {def?.listed && (
        <Select
          label="فهرست گزینه‌ها"
          value={list}
          options={lists.map(({ code, name }) => ({ value: code, label: name }))}
          onChange={(code: string) => put({ list: code, default: null })}
        />
      )}
      {def?.default && <DefaultInput {...numbers} put={(value) => put({ default: value })} />}
      {!isNote && (
        <Toggle
          label="نمایش روی کارت"
          hint="مقدار آن کنار رکورد در صف تأیید و فهرست‌ها دیده می‌شود."
          value={!!field.in_card}
          onChange={(in_card) => put({ in_card })}
        />
      )}
      <ConditionEditor
        key={`show ${kindChanges}`}
        title="نمایش اگر…"
        hint="بدون شرط، فیلد همیشه در فرم هست؛ با شرط، فقط وقتی که شرط برقرار باشد."
        value={field.show_if}
        fields={fields}
        own={key}
        onChange={(show_if) => put({ show_if })}
      />
      {!isNote && !required && (
        <ConditionEditor
          key={`required ${kindChanges}`}
          title="اجباری اگر…"
          hint="فیلدی که همیشه اجباری نیست، با این شرط اجباری می‌شود."
          value={field.required_if}
          fields={fields}
          own={key}
          onChange={(required_if) => put({ required_if })}
        />
      )}
    </>
  );
}
