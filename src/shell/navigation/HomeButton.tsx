import { router } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Press } from '@/core/press';
import { Icon } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { useHomeAddress } from './useHomeAddress';

const styles = StyleSheet.create({ button: { paddingHorizontal: space.s3 } });

/** The way on from a page with nothing beneath it. */
export function HomeButton() {
  const { c } = useTheme();
  const home = useHomeAddress();
  return (
    <Press
      role="button"
      aria-label="صفحه اصلی"
      hitSlop={12}
      style={styles.button}
      onPress={() => router.replace(home)}
    >
      <Icon name="home-outline" size={22} color={c.ink} />
    </Press>
  );
}
