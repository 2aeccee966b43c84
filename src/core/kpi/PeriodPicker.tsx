import { StyleSheet, View } from 'react-native';
import { Chip, Segmented } from '@/core/controls';
import { Busy } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { type KpiPeriod, PERIODS, type PeriodId, periodLabel } from './periods';

const styles = StyleSheet.create({
  picker: { gap: space.s2 },
  lines: { gap: 4 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});

const OPTIONS = PERIODS.map(({ id, label, short }) => ({ id, label: short ?? label }));

interface PeriodPickerProps {
  value: PeriodId;
  onChange: (id: PeriodId) => void;
  /** What is on screen still belongs to the period chosen before. */
  busy?: boolean;
  /** Of the answer on screen. */
  period?: KpiPeriod;
  /** Without it no product line is offered. */
  onLine?: (line: string) => void;
}

export function PeriodPicker({ value, onChange, busy, period, onLine }: PeriodPickerProps) {
  const choices = period?.choices ?? [];
  return (
    <View style={styles.picker}>
      <Segmented value={value} options={OPTIONS} onChange={onChange} />
      {value === 'plan' && onLine && choices.length > 1 && (
        <View style={styles.lines}>
          <T v="xs" muted>
            دوره برنامه‌ریزی هر لاین جداست؛ لاین را انتخاب کنید (فقط مدرپ‌های همان لاین نشان داده می‌شوند):
          </T>
          <View style={styles.chips}>
            {choices.map(({ line, label }) => (
              <Chip key={line} label={label} on={line === period?.line} onPress={() => onLine(line)} />
            ))}
          </View>
        </View>
      )}
      {busy && <Busy label={`در حال بارگذاری «${periodLabel(value)}»…`} />}
    </View>
  );
}
