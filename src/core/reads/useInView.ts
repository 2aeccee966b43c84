import { NavigationContext } from 'expo-router/react-navigation';
import { type ContextType, useContext } from 'react';

type Screen = NonNullable<ContextType<typeof NavigationContext>>;

const views = new WeakMap<Screen, () => boolean>();
const always = () => true;

function viewOf(screen: Screen): () => boolean {
  const inView = views.get(screen) ?? (() => screen.isFocused());
  views.set(screen, inView);
  return inView;
}

/**
 * Tells whether the user looks at the screen that calls it: pages beneath and other tabs stay drawn. Everything on one
 * screen gets the same function.
 */
export function useInView(): () => boolean {
  const screen = useContext(NavigationContext);
  return screen ? viewOf(screen) : always;
}
