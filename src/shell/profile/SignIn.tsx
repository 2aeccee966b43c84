import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/core/controls';
import { Card, CardHeader } from '@/core/layout';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { PasswordSheet } from './PasswordSheet';
import { PhoneForm } from './PhoneForm';

/** `phone`: the saved number, once it is known. */
export function SignIn({ phone }: { phone: string | undefined }) {
  const { pw } = useLocalSearchParams<{ pw?: string }>();
  const [changing, setChanging] = useState(false);
  // the address may ask for the password sheet: once, when it begins to
  const [asked, setAsked] = useState<string>();
  if (pw !== asked) {
    setAsked(pw);
    if (pw === '1') setChanging(true);
  }

  return (
    <Card>
      <CardHeader title="ورود و امنیت" />
      <View style={{ gap: space.s1 }}>
        <Button title="تغییر رمز عبور" icon="lock-reset" onPress={() => setChanging(true)} />
        <T v="xs" muted>
          پس از تغییر رمز، از دستگاه‌های دیگر خارج می‌شوید؛ روی همین دستگاه وارد می‌مانید.
        </T>
      </View>
      <PhoneForm saved={phone} />
      <PasswordSheet open={changing} close={() => setChanging(false)} />
    </Card>
  );
}
