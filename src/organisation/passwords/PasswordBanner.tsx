import { StyleSheet } from 'react-native';
import { Banner } from '@/core/status';
import { T } from '@/core/text';

/** A new password, to be copied and handed over. */
export const PasswordBanner = ({ message }: { message: string }) => (
  <Banner tone="green" icon="check-circle-outline">
    <T exact selectable style={styles.text}>
      {message}
    </T>
  </Banner>
);

const styles = StyleSheet.create({ text: { flex: 1 } });
