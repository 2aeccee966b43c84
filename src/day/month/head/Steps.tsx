import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { Row } from '@/core/layout';
import { Icon, T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { MonthBlock } from '@/day/CalendarData';
import { coverageLevel } from '@/day/plans';
import { wholeSummary } from '../wholeSummary';

interface StepsProps {
  /** None while it isn't known. */
  month: MonthBlock | undefined;
  /** Working days ahead without a visit. */
  empty: number;
}

/** How far the plan has got. */
export function Steps({ month, empty }: StepsProps) {
  const { c } = useTheme();
  const { coverage, visits } = wholeSummary(month ?? {});
  const status = month?.plan?.status;
  const steps: [label: string, isDone: boolean][] = [
    ['پر کردن', coverageLevel(coverage) === 'ok'],
    ['بازبینی روز‌ها', visits > 0 && empty === 0],
    [status === 'submitted' ? 'منتظر مدیر' : 'تأیید', status === 'approved'],
  ];
  return (
    <Row style={styles.steps}>
      {steps.map(([label, isDone], at) => (
        <View key={label} style={styles.step}>
          <View
            style={[
              styles.circle,
              isDone ? { backgroundColor: c.greenSoft, borderColor: c.green } : { borderColor: c.line },
            ]}
          >
            {isDone ? (
              <Icon name="check" size={16} color={c.green} />
            ) : (
              <T v="small" muted maxFontSizeMultiplier={1.2}>
                {fa(at + 1)}
              </T>
            )}
          </View>
          <T v="xs" center muted={!isDone}>
            {label}
          </T>
        </View>
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  steps: { alignItems: 'flex-start' },
  step: { flex: 1, alignItems: 'center', gap: space.s1 },
  circle: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 14,
  },
});
