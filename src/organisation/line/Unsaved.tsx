import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';

interface UnsavedProps {
  why?: string;
  onDrop: () => void;
}

/** What was typed can't be saved any more. It stays until its user has taken it over elsewhere. */
export const Unsaved = ({ why, onDrop }: UnsavedProps) => (
  <Banner tone="amber" icon="lock-outline">
    <View style={styles.unsaved}>
      <T>{`${why ? `${why} ` : ''}آنچه نوشته بودید ذخیره نشد؛ تا وقتی کنار بگذاریدش همین‌جا می‌ماند.`}</T>
      <Row>
        <Button small title="کنار گذاشتن" onPress={onDrop} />
      </Row>
    </View>
  </Banner>
);

const styles = StyleSheet.create({ unsaved: { flex: 1, gap: space.s2 } });
