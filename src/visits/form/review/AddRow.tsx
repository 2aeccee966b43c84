import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';

/** Stands under the rows. */
export const AddRow = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <View style={styles.start}>
    <Button small icon="plus" title={title} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({ start: { alignSelf: 'flex-start' } });
