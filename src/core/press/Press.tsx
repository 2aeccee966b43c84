import type { Ref } from 'react';
import { type GestureResponderEvent, Pressable, type PressableProps, type View } from 'react-native';
import { usePress } from './usePress';

export interface PressProps extends Omit<PressableProps, 'onPress'> {
  /** A second press waits until the promise that this gives has settled. */
  onPress?: ((event: GestureResponderEvent) => unknown) | null;
  /** Tells one action from another in the same place, where the spoken label doesn't. */
  action?: string;
  ref?: Ref<View>;
}

/** Whatever is pressed. A double tap counts as one. */
export function Press({ onPress, action, ...rest }: PressProps) {
  const press = usePress(onPress, action ?? rest['aria-label']);
  return <Pressable {...rest} onPress={press} />;
}
