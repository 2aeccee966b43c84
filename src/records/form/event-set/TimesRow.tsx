import { StyleSheet, View } from 'react-native';
import { space } from '@/core/theme';
import { TimeSelect, type TimeSelectProps } from '@/services/selects';

interface TimesRowProps {
  start: TimeSelectProps;
  /** Only with a start does an end mean anything. */
  end?: TimeSelectProps;
}

/** From when to when. */
export function TimesRow({ start, end }: TimesRowProps) {
  return (
    <View style={styles.row}>
      <View style={styles.time}>
        <TimeSelect {...start} />
      </View>
      {end && (
        <View style={styles.time}>
          <TimeSelect {...end} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s3 },
  time: { flex: 1 },
});
