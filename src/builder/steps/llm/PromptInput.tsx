import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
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
  const input = useRef<TextInput>(null);
  const selection = useRef<Selection>(undefined);
  const cited = useRef<Selection>(undefined);
  const unknown = unknownTokens(value, fields);

  const cite = (name: string) => {
    const next = insertToken(value, selection.current, name);
    if (next.text.length > (t.max ?? LONGEST)) return;
    selection.current = next.selection;
    cited.current = next.selection;
    onChange(next.text);
  };

  // Android keeps the cursor as far from the end as it was: inside the token
  useLayoutEffect(() => {
    const after = cited.current;
    cited.current = undefined;
    // a browser's inputs lack it
    if (after) input.current?.setSelection?.(after.start, after.end);
  });

  const inputs = [
    ...PROMPT_INPUTS,
    ...fieldInputs(fields).map(({ name, label }) => ({ name, label: `فیلد: ${label}` })),
  ];
  return (
    <View style={styles.column}>
      <Field
        ref={input}
        label={t.label}
        multiline
        maxLength={t.max ?? LONGEST}
        placeholder="مثلاً: از یادداشت مدرپ، پزشکانی را که دیده است فهرست کنید: {field:memo}"
        value={value}
        onChangeText={onChange}
        onSelectionChange={({ nativeEvent }) => {
          selection.current = nativeEvent.selection;
        }}
      />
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
