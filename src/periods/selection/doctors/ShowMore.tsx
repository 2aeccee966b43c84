import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { fa } from '@/core/format';
import { STEP } from './useDoctorFilter';

interface ShowMoreProps {
  /** Rows that aren't shown yet. */
  rest: number;
  onPress: () => void;
}

export function ShowMore({ rest, onPress }: ShowMoreProps) {
  if (rest <= 0) return null;
  return (
    <View style={styles.middle}>
      <Button
        small
        kind="ghost"
        icon="chevron-down"
        title={`نمایش ${fa(Math.min(rest, STEP))} مورد دیگر (از ${fa(rest)})`}
        onPress={onPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({ middle: { alignItems: 'center' } });
