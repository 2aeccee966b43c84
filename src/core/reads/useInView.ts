import { NavigationContext } from 'expo-router/react-navigation';
import { useContext } from 'react';

/** Tells whether the user looks at the screen that calls it: pages beneath and other tabs stay drawn. */
export function useInView(): () => boolean {
  const screen = useContext(NavigationContext);
  return () => screen?.isFocused() ?? true;
}
