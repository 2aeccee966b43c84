import type { BottomTabNavigationOptions } from 'expo-router/js-tabs';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, type IconName } from '@/core/text';
import { font, size, useTheme } from '@/core/theme';

/** The options of one tab. */
export function tab(title: string, icon: IconName): BottomTabNavigationOptions {
  return { title, tabBarIcon: ({ color }) => <Icon name={icon} size={24} color={String(color)} /> };
}

/** What all tab bars and the headers above them have in common. */
export function useTabOptions(): BottomTabNavigationOptions {
  const { c } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return {
    tabBarActiveTintColor: c.blue,
    tabBarInactiveTintColor: c.muted,
    tabBarStyle: {
      height: 64 + bottom,
      paddingTop: 2,
      paddingBottom: 2 + bottom,
      backgroundColor: c.surface,
      borderTopColor: c.line,
    },
    tabBarItemStyle: { paddingVertical: 4 },
    // a large system font would cut the names and push the counts out of their bubbles
    tabBarAllowFontScaling: false,
    tabBarLabelStyle: { fontFamily: font.medium, fontSize: size.xs, lineHeight: 18, flexShrink: 0 },
    tabBarBadgeStyle: {
      // beside the icon, so that three digits don't hide it
      end: -12,
      minWidth: 18,
      height: 18,
      borderRadius: 9,
      backgroundColor: c.red,
      color: c.onRed,
      fontFamily: font.bold,
      fontSize: 10,
      lineHeight: 18,
    },
    headerStyle: { backgroundColor: c.surface },
    headerTintColor: c.ink,
    headerTitleStyle: { fontFamily: font.bold, fontSize: size.lg },
    // a long title gives way to what stands at the end: by itself it would push that out of the screen
    headerTitleContainerStyle: { flexShrink: 1 },
    headerRightContainerStyle: { flexBasis: 'auto' },
    headerShadowVisible: false,
    sceneStyle: { backgroundColor: c.bg },
  };
}
