import { type Ref, use, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { OutOfReach } from '@/core/press';
import { useSheetShown } from '@/core/sheets';
import { rtlInput, T, useSpoken } from '@/core/text';
import { font, radius, size, space, useTheme } from '@/core/theme';
import { textBase } from '@/platform/direction/text';

/** Whatever the platform's text input takes passes through. */
export interface FieldProps extends TextInputProps {
  label?: string;
  hint?: string | null;
  /** Stands in the hint's place. */
  error?: string | null;
  ref?: Ref<TextInput>;
}

export function Field({ label, hint, error, autoFocus, style, ref, ...input }: FieldProps) {
  const { c } = useTheme();
  const own = useRef<TextInput>(null);
  useImperativeHandle(ref, () => own.current as TextInput);
  const isOutOfReach = use(OutOfReach);
  useEffect(() => {
    // what is typed from now on wouldn't go along with the form
    if (isOutOfReach) own.current?.blur();
  }, [isOutOfReach]);
  const { multiline, editable = true } = input;
  const Input = autoFocus ? FocusedInput : TextInput;
  const below = error || hint;
  useSpoken(error);
  return (
    <View style={styles.column}>
      {label ? <T v="label">{label}</T> : null}
      <Input
        {...rtlInput}
        aria-label={label || input.placeholder}
        placeholderTextColor={c.muted}
        cursorColor={c.blue}
        {...input}
        ref={own}
        editable={editable && !isOutOfReach}
        style={[
          styles.input,
          multiline && styles.multiline,
          { borderColor: error ? c.red : c.line, outlineColor: c.blue },
          editable ? { color: c.ink, backgroundColor: c.field } : [styles.fixed, { color: c.muted }],
          style,
        ]}
      />
      {below ? (
        <T v="xs" muted color={error ? c.red : undefined}>
          {below}
        </T>
      ) : null}
    </View>
  );
}

/** On Android the keyboard comes for a sheet's field only once the sheet's window is up. */
function FocusedInput({ ref, ...input }: TextInputProps & { ref?: Ref<TextInput> }) {
  const shown = useSheetShown();
  const own = useRef<TextInput>(null);
  useImperativeHandle(ref, () => own.current as TextInput);
  useEffect(() => {
    if (shown) own.current?.focus();
  }, [shown]);
  return <TextInput ref={own} {...input} />;
}

const styles = StyleSheet.create({
  column: { flexShrink: 1, gap: space.s1 },
  input: {
    ...textBase,
    minHeight: space.tap,
    borderWidth: 1,
    borderRadius: radius.sm,
    paddingHorizontal: space.s3,
    paddingVertical: space.s2,
    fontFamily: font.regular,
    fontSize: size.lg,
    textAlignVertical: 'center',
  },
  multiline: { minHeight: 88, textAlignVertical: 'top' },
  fixed: { borderStyle: 'dashed', backgroundColor: 'transparent' },
});
