import type { ErrorBoundaryProps } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { type ReactNode, useEffect } from 'react';
import { AppState, Pressable, StyleSheet, Text, View } from 'react-native';
import { checkNow, useWaitingUpdate } from '@/core/updates';

// Fixed colours and no member of the kit: what has failed may be the theme, or anything else above.
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 24,
    backgroundColor: '#f3f7f7',
  },
  title: { color: '#024044', fontSize: 18, fontFamily: 'Vazirmatn-Bold' },
  text: {
    color: '#4b6466',
    fontSize: 14,
    lineHeight: 24,
    fontFamily: 'Vazirmatn-Regular',
    textAlign: 'center',
  },
  button: {
    minWidth: 200,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderWidth: 1,
    borderColor: '#0a6e74',
    borderRadius: 10,
  },
  filled: { backgroundColor: '#0a6e74' },
  label: { color: '#0a6e74', fontSize: 14, fontFamily: 'Vazirmatn-Bold' },
  filledLabel: { color: '#ffffff' },
});

export function ErrorButton({
  label,
  filled,
  onPress,
}: {
  label: string;
  filled: boolean;
  onPress: () => void;
}) {
  return (
    <Pressable role="button" style={[styles.button, filled && styles.filled]} onPress={onPress}>
      <Text style={[styles.label, filled && styles.filledLabel]}>{label}</Text>
    </Pressable>
  );
}

/** Stands in place of a screen that failed while drawing. A newer version of the app may have mended it. */
export function ErrorBoundary({ retry, wayOut }: ErrorBoundaryProps & { wayOut?: ReactNode }) {
  const { waiting, apply } = useWaitingUpdate();

  useEffect(() => {
    void SplashScreen.hideAsync().catch(() => {});
    checkNow();
    const back = AppState.addEventListener('change', (state) => {
      if (state === 'active') checkNow();
    });
    return () => back.remove();
  }, []);

  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        صفحه باز نشد
      </Text>
      <Text style={styles.text}>
        {waiting
          ? 'نسخه تازه برنامه آماده است؛ «به‌روزرسانی» را بزنید.'
          : 'اتصال اینترنت را بررسی کنید و دوباره تلاش کنید.'}
      </Text>
      {waiting && <ErrorButton label="به‌روزرسانی" filled onPress={apply} />}
      <ErrorButton
        label="تلاش دوباره"
        filled={!waiting}
        onPress={() => {
          checkNow();
          void retry();
        }}
      />
      {wayOut}
    </View>
  );
}
