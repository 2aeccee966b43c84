import { StyleSheet, View } from 'react-native';
import { Banner } from '@/core/status';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import type { ToldPassword } from './toldPassword';

/**
 * A new password, to be copied and handed over. It stands on a line of its own: beside Persian words its signs and digits
 * would change places, and whoever reads it out would tell another one.
 */
export const PasswordBanner = ({ message, password }: ToldPassword) => (
  <Banner tone="green" icon="check-circle-outline">
    <View style={styles.texts}>
      <T exact selectable>
        {message}
      </T>
      <T v="title" exact selectable style={styles.password}>
        {password}
      </T>
    </View>
  </Banner>
);

const styles = StyleSheet.create({
  texts: { flex: 1, gap: space.s1 },
  password: { alignSelf: 'flex-start', direction: 'ltr' },
});
