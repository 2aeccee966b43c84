import { Stack } from 'expo-router';
import { ConfirmProvider } from '@/core/prompts';
import { ReadsProvider } from '@/core/reads';
import { font, useTheme } from '@/core/theme';
import { ToastProvider } from '@/core/toast';
import { RtlRoot } from '@/platform/direction/RtlRoot';

export { ErrorBoundary } from 'expo-router';

export default function GalleryLayout() {
  const { c } = useTheme();
  return (
    <RtlRoot>
      <ReadsProvider>
        <ToastProvider>
          <ConfirmProvider>
            <Stack
              screenOptions={{
                headerStyle: { backgroundColor: c.surface },
                headerTintColor: c.ink,
                headerTitleStyle: { fontFamily: font.bold, fontSize: 16 },
                headerShadowVisible: false,
                headerBackButtonDisplayMode: 'minimal',
                contentStyle: { backgroundColor: c.bg },
              }}
            >
              <Stack.Screen name="index" options={{ headerShown: false }} />
              <Stack.Screen name="tabs" options={{ headerShown: false }} />
            </Stack>
          </ConfirmProvider>
        </ToastProvider>
      </ReadsProvider>
    </RtlRoot>
  );
}
