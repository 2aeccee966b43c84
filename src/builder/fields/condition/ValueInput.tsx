import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip, Field, type FieldProps, Segmented, Select, toggled } from '@/core/controls';
import { JalaliDateField } from '@/core/dates';
import { CURRENCY } from '@/core/format';
import { space } from '@/core/theme';
import { type FieldDef, isListed, useDefs } from '@/records/definitions';
import { Labelled, offeredItems } from '@/records/fields/inputs';
import { readValue, writeValue } from './conditionValues';

interface ValueInputProps {
  field: FieldDef;
  /** It is compared with several values. */
  many: boolean;
  value: unknown;
  onChange: (value: unknown) => void;
}

const VALUES = 'مقدار‌ها (با «،» جدا کنید)';

/** What a field is compared with. */
export function ValueInput({ field, many, value, onChange }: ValueInputProps) {
  const { kind } = field;
  if (kind === 'yes_no')
    return (
      <Segmented
        value={typeof value === 'boolean' ? value : undefined}
        options={[
          { id: true, label: 'بله' },
          { id: false, label: 'خیر' },
        ]}
        onChange={onChange}
      />
    );
  if (isListed(kind)) return <ItemInput field={field} many={many} value={value} onChange={onChange} />;
  if (kind === 'date' && !many)
    return (
      <JalaliDateField
        quick={TODAY}
        value={typeof value === 'string' ? value : ''}
        onChange={(day) => onChange(day || undefined)}
      />
    );
  return (
    <TextValue
      {...(many ? { ...LOOKS[kind], label: VALUES } : { label: 'مقدار', ...LOOKS[kind] })}
      placeholder={kind === 'time' ? '۰۹:۳۰' : kind === 'date' ? '۱۴۰۵/۰۱/۰۱، ۱۴۰۵/۰۲/۰۱' : undefined}
      initial={writeValue(field, value)}
      onText={(text) => onChange(readValue(kind, text, many))}
    />
  );
}

const TODAY = [0];

const LOOKS: Partial<Record<FieldDef['kind'], FieldProps>> = {
  number: { keyboardType: 'decimal-pad' },
  money: { label: `مبلغ (${CURRENCY})`, keyboardType: 'decimal-pad' },
  time: { label: 'ساعت' },
};

/** What a list no longer offers stays until it is taken off. */
function ItemInput({ field, many, value, onChange }: ValueInputProps) {
  const defs = useDefs();
  const chosen = (Array.isArray(value) ? value : [value]).filter((one) => typeof one === 'string');
  const items = offeredItems(defs, field.list, chosen);
  if (!many)
    return (
      <Select
        label="مقدار"
        value={chosen[0]}
        options={items.map(({ key, label }) => ({ value: key, label }))}
        onChange={onChange}
      />
    );
  // what the list doesn't hold has no chip to take it off
  const held = chosen.filter((one) => items.some(({ key }) => key === one));
  return (
    <Labelled label="مقدار‌ها">
      <View style={styles.chips}>
        {items.map(({ key, label }) => (
          <Chip
            key={key}
            label={label}
            on={chosen.includes(key)}
            onPress={() => onChange(toggled(held, key))}
          />
        ))}
      </View>
    </Labelled>
  );
}

interface TextValueProps extends FieldProps {
  initial: string;
  onText: (text: string) => void;
}

/** Keeps what is typed, also while it can't be read. */
function TextValue({ initial, onText, ...field }: TextValueProps) {
  const [text, setText] = useState(initial);
  return (
    <Field
      {...field}
      value={text}
      onChangeText={(typed) => {
        setText(typed);
        onText(typed);
      }}
    />
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 } });
