import { StyleSheet, View } from 'react-native';
import { fa } from '@/core/format';
import { useTheme } from '@/core/theme';
import { pctTone } from './tones';

interface PipsProps {
  score: number | null | undefined;
  /** The highest score there is. */
  top?: number;
}

/** The score of one criterion as a row of dots. */
export function Pips({ score, top = 5 }: PipsProps) {
  const { c, tone } = useTheme();
  const filled = score || 0;
  const color = tone(pctTone((filled / top) * 100)).fg;
  return (
    <View
      accessible
      role="img"
      aria-label={filled ? `${fa(filled)} از ${fa(top)}` : 'بدون امتیاز'}
      style={styles.row}
    >
      {Array.from({ length: top }, (_, at) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the dots are all alike
          key={at}
          style={[
            styles.dot,
            at < filled
              ? { backgroundColor: color, borderColor: color }
              : { backgroundColor: c.line2, borderColor: c.line },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 3 },
  dot: { width: 9, height: 9, borderWidth: 1, borderRadius: 5 },
});
