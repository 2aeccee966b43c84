import { useState } from 'react';
import { View } from 'react-native';
import type { StepSettingDef } from '@/builder/TypeCatalogue';
import { Field } from '@/core/controls';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import { readNumber } from '@/records/fields';

interface IntInputProps {
  t: StepSettingDef;
  value: unknown;
  onChange: (value: unknown) => void;
}

function rangeOf({ min, max }: StepSettingDef): string {
  if (min !== null && max !== null) return `از ${fa(min)} تا ${fa(max)}`;
  if (min !== null) return `دست‌کم ${fa(min)}`;
  return max === null ? '' : `حداکثر ${fa(max)}`;
}

/** A whole number. What can't be read changes nothing. */
export function IntInput({ t, value, onChange }: IntInputProps) {
  const { c } = useTheme();
  // the default shows once the field is left: it would mix with the next digit
  const [isEmptied, setEmptied] = useState(false);
  const range = rangeOf(t);
  const isOut =
    typeof value === 'number' && ((t.min !== null && value < t.min) || (t.max !== null && value > t.max));

  const type = (text: string) => {
    const read = readNumber(text);
    if (read === undefined) onChange(t.required ? t.default : null);
    else if (Number.isInteger(read)) onChange(read);
    else return;
    setEmptied(read === undefined);
  };

  return (
    <View>
      <Field
        label={t.label}
        keyboardType="number-pad"
        hint={range}
        value={isEmptied || typeof value !== 'number' ? '' : fa(value)}
        onChangeText={type}
        onBlur={() => setEmptied(false)}
      />
      {isOut && <T v="xs" color={c.amber}>{`عددی ${range} بنویسید.`}</T>}
    </View>
  );
}
