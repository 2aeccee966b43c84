import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/controls';
import { Screen } from '@/core/layout';
import { openPage } from '@/core/navigation';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { useHomeAddress } from './navigation/useHomeAddress';

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: space.s4, paddingVertical: space.s6 },
});

export function NotFoundScreen() {
  const home = useHomeAddress();
  return (
    <Screen title="صفحه پیدا نشد">
      <View style={styles.column}>
        <T v="h2" role="heading">
          این صفحه پیدا نشد
        </T>
        <T muted center>
          نشانی کهنه یا نادرست است. از صفحه اصلی ادامه دهید.
        </T>
        <Button
          title="صفحه اصلی"
          kind="primary"
          // nobody wants to come back here
          onPress={() => (router.canGoBack() ? openPage(home, true) : router.replace(home))}
        />
      </View>
    </Screen>
  );
}
