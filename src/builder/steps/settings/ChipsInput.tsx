import { StyleSheet, View } from 'react-native';
import type { StepSettingDef } from '@/builder/TypeCatalogue';
import { Chip, toggled } from '@/core/controls';
import { fa } from '@/core/format';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { Labelled } from '@/records/fields/inputs';

interface ChipsInputProps {
  t: StepSettingDef;
  options: readonly { value: string; label: string }[];
  value: unknown;
  onChange: (value: unknown) => void;
  /** Names what is chosen and no longer offered. */
  nameOf: (value: string) => string;
}

/** Several of a few. What is no longer offered stays until it is taken off: nobody could save the type with it. */
export function ChipsInput({ t, options, value, onChange, nameOf }: ChipsInputProps) {
  const { c } = useTheme();
  const chosen = (Array.isArray(value) ? value : []).filter((one) => typeof one === 'string');
  const gone = chosen.filter((one) => !options.some((option) => option.value === one));
  const isShort = !!t.min && chosen.length < t.min;
  return (
    <Labelled label={t.label}>
      <View style={styles.chips}>
        {[...options, ...gone.map((one) => ({ value: one, label: nameOf(one) }))].map((option) => (
          <Chip
            key={option.value}
            label={option.label}
            on={chosen.includes(option.value)}
            onPress={() => onChange(toggled(chosen, option.value))}
          />
        ))}
      </View>
      {isShort ? (
        <T v="xs" color={c.amber}>{`دست‌کم ${fa(t.min)} مورد انتخاب کنید.`}</T>
      ) : (
        !!t.help && (
          <T v="xs" muted>
            {t.help}
          </T>
        )
      )}
    </Labelled>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s2 } });
