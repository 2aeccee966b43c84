import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StepSettingDef } from '@/builder/TypeCatalogue';
import { Chip, Field } from '@/core/controls';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { FieldDef } from '@/records/definitions';
import { fieldInputs, insertToken, PROMPT_INPUTS, type Selection, tokensOf, unknownTokens } from './prompt';

interface PromptInputProps {
  t: StepSettingDef;
  value: string;
  fields: readonly FieldDef[];
  onChange: (prompt: string) => void;
}

const LONGEST = 8000;

/** What the AI is told to do. A tap on an input cites it. */
export function PromptInput({ t, value, fields, onChange }: PromptInputProps) {
  const { c } = useTheme();
  const selection = useRef<Selection>(undefined);
  /** After a token was put in, Android reports a selection of its own: it doesn't count until the field is touched. */
  const isCited = useRef(false);
  const unknown = unknownTokens(value, fields);

  const cite = (name: string) => {
    const next = insertToken(value, selection.current, name);
    if (next.text.length > (t.max ?? LONGEST)) return;
    selection.current = next.selection;
    isCited.current = true;
    onChange(next.text);
  };

  const inputs = [
    ...PROMPT_INPUTS,
    ...fieldInputs(fields).map(({ name, label }) => ({ name, label: `فیلد: ${label}` })),
  ];
  return (
    <View style={styles.column}>
      <View
        onStartShouldSetResponderCapture={() => {
          isCited.current = false;
          return false;
        }}
      >
        <Field
          label={t.label}
          multiline
          maxLength={t.max ?? LONGEST}
          placeholder="مثلاً: از یادداشت مدرپ، پزشکانی را که دیده است فهرست کنید: {field:memo}"
          value={value}
          onChangeText={(text) => {
            isCited.current = false;
            onChange(text);
          }}
          onSelectionChange={({ nativeEvent }) => {
            if (!isCited.current) selection.current = nativeEvent.selection;
          }}
        />
      </View>
      <T v="xs" muted>
        ورودی‌ها (با زدن هر کدام، نامش در دستور می‌آید؛ مقدارش هنگام اجرا به‌عنوان داده فرستاده می‌شود):
      </T>
      <View style={styles.chips}>
        {inputs.map(({ name, label }) => (
          <Chip key={name} label={label} onPress={() => cite(name)} />
        ))}
      </View>
      {unknown.length > 0 && (
        <T v="xs" color={c.amber}>
          {`ورودی ${unknown.map((name) => `{${name}}`).join('، ')} در این نوع شناخته نیست.`}
        </T>
      )}
      {!!value.trim() && tokensOf(value).length === 0 && (
        <T v="xs" muted>
          دستور ورودی‌ای نام نبرده است؛ گزارش و فیلد‌های فرم پس از آن فرستاده می‌شود.
        </T>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.s2 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 },
});
