import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client';
import { Button, Field } from '@/core/controls';
import { en, persian } from '@/core/format';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { latin } from '@/core/text';
import { space } from '@/core/theme';
import { useToast } from '@/core/toast';
import type { Changed } from './types';

export function PhoneForm({ saved }: { saved: string | undefined }) {
  const toast = useToast();
  const [text, setText] = useState(saved ?? '');
  const [shown, setShown] = useState(saved);
  if (saved !== shown) {
    setShown(saved);
    // a number that was begun before the first answer came stays
    if (shown !== undefined || !text) setText(saved ?? '');
  }

  const save = useAction((phone: string) => api.put<Changed>('/account/phone', { phone }), {
    invalidate: ['/profile', '/account'],
    onSuccess: ({ message }) => toast(message, 'green'),
  });
  const phone = text.trim();

  return (
    <View style={styles.form}>
      <Field
        label="شماره همراه"
        hint="برای ورود با کد پیامکی در نسخه‌های بعد؛ اکنون جایی به کار نمی‌رود."
        error={save.isError ? errorText(save.error) : null}
        // while one's own number is awaited, a sample would be taken for it
        placeholder={saved === undefined ? undefined : '۰۹۱۲۱۲۳۴۵۶۷'}
        value={persian(text)}
        onChangeText={(typed) => setText(en(typed))}
        // the saved number takes the place of what stands there
        editable={!save.isPending}
        keyboardType="phone-pad"
        autoComplete="tel"
        maxLength={40}
        style={latin}
      />
      <View style={styles.button}>
        <Button
          small
          kind="primary"
          title="ذخیره شماره"
          busy={save.isPending}
          disabled={phone === (saved ?? '')}
          onPress={() => save.mutate(phone)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: space.s2 },
  button: { alignSelf: 'flex-start' },
});
