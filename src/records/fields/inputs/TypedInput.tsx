import { Field, type FieldProps } from '@/core/controls';
import { fa } from '@/core/format';
import type { FieldDef } from '@/records/definitions';
import { tomanText } from '..';

interface TypedProps {
  f: FieldDef;
  label: string;
  value: unknown;
  onChange: (text: string) => void;
  error?: string | null;
}

export type TypedKind = 'text' | 'long_text' | 'number' | 'money';

export const isTyped = (kind: string): kind is TypedKind => Object.hasOwn(LOOKS, kind);

const most = ({ max }: FieldDef, usual: number) => (typeof max === 'number' ? max : usual);

const LOOKS: Record<TypedKind, (f: FieldDef) => Partial<FieldProps>> = {
  text: (f) => ({ maxLength: most(f, 500) }),
  long_text: (f) => ({ maxLength: most(f, 5000), multiline: true }),
  number: ({ whole }) => ({
    maxLength: 18,
    keyboardType: whole ? 'number-pad' : 'decimal-pad',
    placeholder: '۰',
  }),
  money: () => ({ maxLength: 22, keyboardType: 'number-pad', placeholder: '۰' }),
};

/** A field that is typed. An amount is grouped while it is typed. */
export function TypedInput({ f, label, value, onChange, error }: TypedProps) {
  const shape = f.kind === 'money' ? tomanText : String;
  return (
    <Field
      {...LOOKS[f.kind as TypedKind](f)}
      label={label}
      hint={f.help}
      error={error}
      value={f.kind === 'number' ? fa(value) : shape(String(value ?? ''))}
      onChangeText={(text) => onChange(shape(text))}
    />
  );
}
