import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { radius, useTheme } from '@/core/theme';
import { progressText, type SelectionDoctor } from '@/periods/model';
import { progressShares } from './progressShares';

/** The visits that a doctor needs in the period: those made, and those in the calendar. */
export function DoctorProgress({ d }: { d: Pick<SelectionDoctor, 'required' | 'done' | 'planned'> }) {
  const { c } = useTheme();
  const { done, planned, isComplete } = progressShares(d);
  return (
    <View style={styles.box}>
      <T v="small" bold={isComplete} color={isComplete ? c.green : undefined}>
        {`${progressText(d)}${isComplete ? ' ✓' : ''}`}
      </T>
      <View style={[styles.track, { backgroundColor: c.line2 }]}>
        <View style={{ width: `${100 * done}%`, backgroundColor: isComplete ? c.green : c.blue }} />
        <View style={[styles.planned, { width: `${100 * planned}%`, backgroundColor: c.brandCyan }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 1, minWidth: 92, gap: 2 },
  track: { flexDirection: 'row', height: 5, borderRadius: radius.pill, overflow: 'hidden' },
  planned: { opacity: 0.45 },
});
