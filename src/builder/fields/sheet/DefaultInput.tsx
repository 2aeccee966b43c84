import { StyleSheet, View } from 'react-native';
import { Chip, Field, Segmented, Select, toggled } from '@/core/controls';
import { JalaliDateField } from '@/core/dates';
import { en, fa } from '@/core/format';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type FieldDef, useDefs } from '@/records/definitions';
import { Labelled, offeredItems } from '@/records/fields/inputs';
import { NumberInput, type NumberInputProps } from './NumberInput';

interface DefaultInputProps extends Omit<NumberInputProps, 'name' | 'hint'> {
  put: (value: unknown) => void;
}

const NONE = 'بدون پیش‌فرض';
const HINT = 'خالی: بدون پیش‌فرض';
const LABEL = 'پیش‌فرض';

/** What a new form starts with. */
export function DefaultInput({ put, ...numbers }: DefaultInputProps) {
  const { field } = numbers;
  const { kind, default: value } = field;
  const text = typeof value === 'string' ? value : '';
  switch (kind) {
    case 'number':
    case 'money':
      return <NumberInput {...numbers} name="default" hint={HINT} />;
    case 'yes_no':
      return (
        <Labelled label={LABEL}>
          <Segmented
            value={typeof value === 'boolean' ? value : null}
            options={[
              { id: null, label: NONE },
              { id: true, label: 'بله' },
              { id: false, label: 'خیر' },
            ]}
            onChange={put}
          />
        </Labelled>
      );
    case 'choice':
    case 'choices':
      return <DefaultItems field={field} put={put} />;
    case 'date':
      return <JalaliDateField label={LABEL} quick={[]} value={text} onChange={(day) => put(day || null)} />;
    case 'time':
      return (
        <Field
          label={LABEL}
          placeholder="۰۹:۳۰"
          keyboardType="numbers-and-punctuation"
          hint={HINT}
          value={fa(text)}
          onChangeText={(typed) => put(en(typed).trim() || null)}
        />
      );
    default:
      return (
        <Field
          label={LABEL}
          multiline={kind === 'long_text'}
          hint={HINT}
          value={text}
          onChangeText={(typed) => put(typed || null)}
        />
      );
  }
}

/** What the list no longer offers stays until it is taken off. */
function DefaultItems({ field, put }: { field: FieldDef; put: DefaultInputProps['put'] }) {
  const defs = useDefs();
  const { kind, list, default: value } = field;
  const chosen = (Array.isArray(value) ? value : [value]).filter((one) => typeof one === 'string');
  const items = offeredItems(defs, list, chosen);
  if (kind === 'choice')
    return (
      <Select
        label={LABEL}
        value={chosen[0]}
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

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 } });
