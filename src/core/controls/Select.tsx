import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Sheet } from '@/core/sheets';
import { Icon, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { Chip } from './Chip';
import type { Options } from './choices';
import { SelectList } from './SelectList';

interface Common<V> {
  label?: string;
  /** Compared by identity with the options' values. */
  value: NoInfer<V> | null | undefined;
  /** A function makes thousands of them when the list opens. */
  options: Options<V>;
  /** What a value is called that isn't among them, or not yet. */
  chosen?: string;
  placeholder?: string;
  error?: string | null;
  /** An amber border. */
  warn?: boolean;
  /** Drawn as a chip. */
  chip?: boolean;
  /** Lists no more than this many; the rest is reached by searching. */
  max?: number;
}

interface Required<V> {
  allowEmpty?: undefined;
  onChange: (value: V) => void;
}

interface Optional<V> {
  /** Label of a first row that stands for no value; choosing it hands back null. */
  allowEmpty: string | undefined;
  onChange: (value: V | null) => void;
}

export type SelectProps<V> = Common<V> & (Required<V> | Optional<V>);

export function Select<V>(props: SelectProps<V>) {
  const { label, value, options, placeholder = 'انتخاب کنید', allowEmpty, error, warn, chip, max } = props;
  // the empty row, the only one that hands back null, is there only with allowEmpty
  const onChange = props.onChange as (value: V | null) => void;
  const { c } = useTheme();
  const [open, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const offered = typeof options === 'function' ? [] : options;
  const chosen =
    offered.find((option) => option.value === value)?.label ?? (value ? props.chosen : undefined);
  const name = label || placeholder;

  return (
    <View style={styles.column}>
      {chip ? (
        <Chip
          label={chosen !== undefined ? [label, chosen].filter(Boolean).join(': ') : name}
          on={chosen !== undefined}
          onPress={() => setOpen(true)}
        />
      ) : (
        <>
          {label ? <T v="label">{label}</T> : null}
          <Pressable
            role="button"
            aria-label={[label, chosen ?? placeholder].filter(Boolean).join(': ')}
            onPress={() => setOpen(true)}
            style={[
              styles.box,
              { backgroundColor: c.field, borderColor: error ? c.red : warn ? c.amber : c.line },
            ]}
          >
            <T numberOfLines={1} muted={!chosen} style={styles.text}>
              {chosen ?? placeholder}
            </T>
            <Icon name="chevron-down" size={18} />
          </Pressable>
        </>
      )}
      {error ? (
        <T v="xs" color={c.red}>
          {error}
        </T>
      ) : null}
      <Sheet open={open} onClose={() => setOpen(false)} title={name} scroll={false}>
        <SelectList
          options={options}
          value={value}
          allowEmpty={allowEmpty}
          max={max}
          search={search}
          setSearch={setSearch}
          pick={(picked) => {
            onChange(picked);
            setOpen(false);
            setSearch('');
          }}
        />
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flexShrink: 1, gap: space.s1 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s2,
    minHeight: space.tap,
    borderWidth: 1,
    borderRadius: radius.sm,
    paddingHorizontal: space.s3,
  },
  text: { flex: 1 },
});
