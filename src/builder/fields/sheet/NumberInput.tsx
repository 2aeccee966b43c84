import { Field } from '@/core/controls';
import { fa } from '@/core/format';
import type { FieldDef } from '@/records/definitions';
import { type NumberName, type NumberTexts, numberLabel, numberProblem } from './numberInputs';

export interface NumberInputProps {
  field: FieldDef;
  name: NumberName;
  texts: NumberTexts;
  setText: (name: NumberName, text: string) => void;
  hint?: string;
}

export const NumberInput = ({ field, name, texts, setText, hint }: NumberInputProps) => (
  <Field
    label={numberLabel(field, name)}
    keyboardType="decimal-pad"
    hint={hint}
    error={numberProblem(field, name, texts[name])}
    value={fa(texts[name])}
    onChangeText={(text) => setText(name, text)}
  />
);
