import { Stack } from 'expo-router/stack';
import { stackPages } from './stackPages';
import { useStackOptions } from './useStackOptions';

/** The tabs lie beneath a page that was opened directly, so that going back ends there. */
export const unstable_settings = { anchor: '(tabs)' };

/** A tab bar and the pages that open over it. */
export function AreaStack({ pages }: { pages: Record<string, string> }) {
  return (
    <Stack screenOptions={useStackOptions()}>
      <Stack.Screen name="(tabs)" options={{ headerShown: false, title: 'صفحه اصلی' }} />
      {stackPages(pages)}
    </Stack>
  );
}
