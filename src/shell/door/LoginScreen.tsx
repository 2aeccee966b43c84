import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, Field, useOneAtATime } from '@/core/controls';
import { logo } from '@/core/layout';
import { AboveKeyboard } from '@/core/sheets';
import { Banner, errorText } from '@/core/status';
import { latin, T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { useAuth } from '@/services/session';
import { Backdrop } from './Backdrop';

const styles = StyleSheet.create({
  page: { flex: 1 },
  middle: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', padding: space.s4 },
  card: {
    width: '100%',
    maxWidth: 400,
    padding: space.s5,
    gap: space.s4,
    borderWidth: 1,
    borderRadius: radius.lg,
    boxShadow: '0 12px 32px rgba(2, 64, 68, 0.10)',
  },
  head: { alignItems: 'center', gap: space.s1 },
  logo: { width: 72, height: 72, borderRadius: 19, marginBottom: space.s2 },
});

export function LoginScreen() {
  const { c } = useTheme();
  const { login } = useAuth();
  const insets = useSafeAreaInsets();
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState('');
  const [failure, setFailure] = useState<string>();
  // a second press of the keyboard's submit key would register a second device
  const [busy, run] = useOneAtATime();

  const signIn = () =>
    run(async () => {
      setFailure(undefined);
      await login(username, password).catch((error) => setFailure(errorText(error)));
    });

  return (
    <View style={[styles.page, { backgroundColor: c.bg }]}>
      <Backdrop />
      <AboveKeyboard>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.middle,
            { paddingTop: insets.top + space.s4, paddingBottom: insets.bottom + space.s4 },
          ]}
        >
          <View style={[styles.card, { backgroundColor: c.surface, borderColor: c.line }]}>
            <View style={styles.head}>
              <Image source={logo} alt="" style={styles.logo} />
              <T v="h1" role="heading">
                زلوان
              </T>
              <T muted center>
                دستیار گزارش‌دهی مدرپ‌های دورمیلان دارو
              </T>
            </View>
            {failure && (
              <Banner tone="red" icon="alert-circle-outline">
                {failure}
              </Banner>
            )}
            <Field
              label="نام کاربری"
              value={username}
              onChangeText={setUsername}
              maxLength={32}
              autoCapitalize="none"
              autoCorrect={false}
              autoComplete="username"
              style={latin}
              onSubmitEditing={() => {
                if (password) signIn();
              }}
            />
            <Field
              label="رمز عبور"
              value={password}
              onChangeText={setPassword}
              maxLength={128}
              secureTextEntry
              autoComplete="current-password"
              style={latin}
              onSubmitEditing={() => signIn()}
            />
            <Button
              title="ورود"
              kind="primary"
              busy={busy}
              disabled={!username || !password}
              onPress={() => signIn()}
            />
          </View>
        </ScrollView>
      </AboveKeyboard>
    </View>
  );
}
