import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip, Field, Segmented, Select, toggled } from '@/core/controls';
import { JalaliDateField } from '@/core/dates';
import { en, fa } from '@/core/format';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type FieldDef, type FieldKind, ofKind, useDefs } from '@/records/definitions';
import { Labelled, offeredItems } from '@/records/fields/inputs';
import { NumberInput, type NumberInputProps } from './NumberInput';

interface DefaultInputProps extends Omit<NumberInputProps, 'name' | 'hint'> {
  put: (value: unknown) => void;
}

const NONE = 'بدون پیش‌فرض';
const HINT = 'خالی: بدون پیش‌فرض';
const LABEL = 'پیش‌فرض';

const textOf = ({ default: value }: FieldDef) => (typeof value === 'string' ? value : '');

const NumberDefault = (props: DefaultInputProps) => <NumberInput {...props} name="default" hint={HINT} />;

const YesNoDefault = ({ field, put }: DefaultInputProps) => (
  <Labelled label={LABEL}>
    <Segmented
      value={typeof field.default === 'boolean' ? field.default : null}
      options={[
        { id: null, label: NONE },
        { id: true, label: 'بله' },
        { id: false, label: 'خیر' },
      ]}
      onChange={put}
    />
  </Labelled>
);

const DateDefault = ({ field, put }: DefaultInputProps) => (
  <JalaliDateField label={LABEL} quick={[]} value={textOf(field)} onChange={(day) => put(day || null)} />
);

const TimeDefault = ({ field, put }: DefaultInputProps) => (
  <Field
    label={LABEL}
    placeholder="۰۹:۳۰"
    hint={HINT}
    value={fa(textOf(field))}
    onChangeText={(typed) => put(en(typed).trim() || null)}
  />
);

const TextDefault = ({ field, put }: DefaultInputProps) => (
  <Field
    label={LABEL}
    multiline={field.kind === 'long_text'}
    hint={HINT}
    value={textOf(field)}
    onChangeText={(typed) => put(typed || null)}
  />
);

/** What the list no longer offers stays until it is taken off. */
function ItemsDefault({ field, put }: DefaultInputProps) {
  const defs = useDefs();
  const { kind, list, default: value } = field;
  const chosen = (Array.isArray(value) ? value : [value]).filter((one) => typeof one === 'string');
  const items = offeredItems(defs, list, chosen);
  if (kind === 'choice')
    return (
      <Select
        label={LABEL}
        value={chosen[0]}
        chosen={chosen[0]}
        placeholder={list ? NONE : 'نخست فهرست را انتخاب کنید'}
        allowEmpty={NONE}
        options={items.map(({ key, label }) => ({ value: key, label }))}
        onChange={put}
      />
    );
  const change = (key: string) => {
    const keys = toggled(chosen, key);
    put(keys.length > 0 ? keys : null);
  };
  return (
    <Labelled label={LABEL}>
      {items.length === 0 && (
        <T v="small" muted>
          نخست فهرست را انتخاب کنید.
        </T>
      )}
      <View style={styles.chips}>
        {items.map(({ key, label }) => (
          <Chip key={key} label={label} on={chosen.includes(key)} onPress={() => change(key)} />
        ))}
      </View>
    </Labelled>
  );
}

const INPUTS: Record<FieldKind, ComponentType<DefaultInputProps>> = {
  text: TextDefault,
  long_text: TextDefault,
  number: NumberDefault,
  money: NumberDefault,
  date: DateDefault,
  time: TimeDefault,
  yes_no: YesNoDefault,
  choice: ItemsDefault,
  choices: ItemsDefault,
  product: TextDefault,
  products: TextDefault,
  customer: TextDefault,
  customers: TextDefault,
  person: TextDefault,
  photo: TextDefault,
  file: TextDefault,
  voice: TextDefault,
  note: TextDefault,
};

/** What a new form starts with. The server says which kinds have that. */
export function DefaultInput(props: DefaultInputProps) {
  const Input = ofKind(INPUTS, props.field.kind, TextDefault);
  return <Input {...props} />;
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 } });
