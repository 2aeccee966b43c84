import type { NativeStackNavigationOptions } from 'expo-router';
import { font, size, useTheme } from '@/core/theme';
import { HomeButton } from './HomeButton';

interface Place {
  navigation: { canGoBack: () => boolean };
}

/** The one look of all stack headers. */
export function useStackOptions(): (place: Place) => NativeStackNavigationOptions {
  const { c } = useTheme();
  return ({ navigation }) => ({
    headerStyle: { backgroundColor: c.surface },
    headerTintColor: c.ink,
    headerTitleStyle: { fontFamily: font.bold, fontSize: size.lg },
    headerShadowVisible: false,
    headerBackButtonDisplayMode: 'minimal',
    headerLeft: navigation.canGoBack() ? undefined : () => <HomeButton />,
    contentStyle: { backgroundColor: c.bg },
  });
}
