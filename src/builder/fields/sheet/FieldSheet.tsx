import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { type EditorContext, Note } from '@/builder/parts';
import { knownItems } from '@/builder/spec/conditions';
import { EVENT } from '@/builder/spec/ways';
import { Button, Field, Toggle } from '@/core/controls';
import { num } from '@/core/format';
import { Row } from '@/core/layout';
import { useCloseGuard } from '@/core/navigation';
import { Sheet } from '@/core/sheets';
import { Badge } from '@/core/status';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type FieldDef, useDefs } from '@/records/definitions';
import { fieldProblems } from './fieldProblems';
import { finishedField } from './finishedField';
import { KindPart } from './KindPart';
import { OwnPart } from './OwnPart';
import { StagePart } from './StagePart';
import { useFieldDraft } from './useFieldDraft';

export interface FieldSheetProps {
  ctx: EditorContext;
  open: boolean;
  field: FieldDef;
  /** It wasn't there when the editor opened. */
  isNew: boolean;
  /** Why its kind can't be changed. */
  kindLocked: string | undefined;
  /** In how many records it is filled. */
  used: number;
  published: boolean;
  onApply: (field: FieldDef) => unknown;
  /** Without it, the field can't be removed. */
  onRemove: (() => unknown) | undefined;
  onClose: () => void;
}

/** One field of a form. It works on a copy: the form has it once it is applied. */
export function FieldSheet(props: FieldSheetProps) {
  const { ctx, open, field: given, isNew, kindLocked, used, published, onApply, onRemove, onClose } = props;
  const { page, one, spec, loaded, hold } = ctx;
  const { c } = useTheme();
  const draft = useFieldDraft(given, page.kinds);
  const { field, put } = draft;
  const { key, kind, fixed, required } = field;
  const def = page.kinds.find((entry) => entry.kind === kind);
  const isKnown = spec.fields.some((other) => other.key === key);
  const fields = isKnown
    ? spec.fields.map((other) => (other.key === key ? field : other))
    : [...spec.fields, field];
  const isEvent = one.type.base === EVENT;
  const isNote = kind === 'note';
  const problems = fieldProblems({
    field,
    texts: draft.texts,
    def,
    fields,
    spec,
    isEvent,
    catalogue: page.catalogue,
    knows: knownItems(useDefs(), loaded.fields),
  });
  const close = useCloseGuard(
    draft.isChanged,
    'تغییرات این فیلد هنوز اعمال نشده است و از بین می‌رود.',
    onClose,
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: the form is held once for each opening
  useEffect(() => (open ? hold() : undefined), [open]);

  return (
    <Sheet
      open={open}
      onClose={close}
      title={isNew ? 'فیلد تازه' : 'ویرایش فیلد'}
      footer={
        <View style={styles.footer}>
          {problems[0] && (
            <T v="small" color={c.amber}>
              {problems[0]}
            </T>
          )}
          <Row>
            <Button
              grow
              kind="primary"
              title={isNew && !isKnown ? 'افزودن' : 'اعمال'}
              disabled={!field.label?.trim() || problems.length > 0}
              onPress={() => onApply(finishedField(field))}
            />
            <Button grow title="انصراف" onPress={close} />
          </Row>
        </View>
      }
    >
      <Row wrap>
        {fixed && <Badge tone="violet" label="ثابت" />}
        <T v="xs" muted>
          {'کلید '}
        </T>
        <T v="xs" muted ltr>
          {key}
        </T>
        {isNew && (
          <T v="xs" muted>
            · پس از ذخیره همین می‌ماند
          </T>
        )}
      </Row>
      {fixed && (
        <Note
          icon="lock-outline"
          text="این فیلد را خود خانواده به کار می‌برد: نام، راهنما و اجباری بودن آن تغییر می‌کند؛ حذف یا بازنشسته نمی‌شود و نوع آن عوض نمی‌شود."
        />
      )}
      <KindPart draft={draft} kinds={page.kinds} base={one.type.base} locked={kindLocked} />
      <Field
        label={isNote ? 'متن روی فرم' : 'نام فیلد'}
        placeholder={isNote ? 'جمله‌ای که روی فرم دیده می‌شود' : 'نامی که فرم نشان می‌دهد'}
        maxLength={page.limits.label}
        autoFocus={isNew && !isKnown}
        value={field.label ?? ''}
        onChangeText={(label) => put({ label })}
      />
      <Field
        label="راهنما (اختیاری)"
        multiline
        placeholder="یک جمله زیر فیلد، برای پرکننده"
        maxLength={page.limits.help}
        value={field.help ?? ''}
        onChangeText={(help) => put({ help })}
      />
      {!isNote && (
        <Toggle
          label="اجباری"
          value={!!required}
          onChange={(on) => put({ required: on, ...(on && { required_if: null }) })}
        />
      )}
      {isEvent && <StagePart draft={draft} loaded={loaded.fields.find((other) => other.key === key)} />}
      {!fixed && <OwnPart draft={draft} def={def} lists={page.lists} fields={fields} />}
      {used > 0 && (
        <Note
          icon="database-outline"
          text={`در ${num(used)} رکورد پر شده است: ${
            fixed
              ? 'مقدار‌های آن می‌مانند.'
              : 'حذف نمی‌شود و نوع آن عوض نمی‌شود؛ اگر دیگر به کار نمی‌آید بازنشسته‌اش کنید.'
          }`}
        />
      )}
      {published && !fixed && (
        <Toggle
          label="بازنشسته"
          hint="فیلد بازنشسته در فرم نمی‌آید و شرطی به آن وابسته نمی‌شود؛ رکورد‌های پیشین مقدار آن را نگه می‌دارند."
          value={!!field.retired}
          onChange={(retired) => put({ retired })}
        />
      )}
      {onRemove && (
        <Row>
          <Button
            kind="ghost"
            icon="trash-can-outline"
            title={isNew ? 'حذف این فیلد تازه' : 'حذف این فیلد'}
            onPress={onRemove}
          />
        </Row>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({ footer: { gap: space.s2 } });
