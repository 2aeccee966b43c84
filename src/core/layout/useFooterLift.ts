import { useNavigation } from 'expo-router';
import { useEffect } from 'react';
import { useToastLift } from '@/core/toast';

/** Keeps toasts above the footer of the screen in view. */
export function useFooterLift(height: number) {
  const navigation = useNavigation();
  const lift = useToastLift();
  useEffect(() => {
    let inView = false;
    const enter = () => {
      inView = true;
      lift(height);
    };
    const leave = () => {
      if (inView) lift(0);
      inView = false;
    };
    if (navigation.isFocused()) enter();
    // A new screen is drawn before the old one is told that it lost the focus and sets the lift back.
    const stops = [navigation.addListener('focus', enter), navigation.addListener('blur', leave)];
    return () => {
      for (const stop of stops) stop();
      leave();
    };
  }, [height, lift, navigation]);
}
