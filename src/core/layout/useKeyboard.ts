import { type RefObject, useEffect, useState } from 'react';
import { Keyboard, TextInput, type View } from 'react-native';
import { isSheetOpen } from '@/core/sheets';

/** As much of a drawn element as is asked here; the platform's own types don't tell it yet. */
export interface Drawn {
  tagName?: string;
  parentElement?: Drawn | null;
}

/** A sheet is a window of its own, though it is drawn by the screen: its inputs aren't the screen's. */
export function isInside(screen: Drawn, input: Drawn): boolean {
  for (let at: Drawn | null | undefined = input; at; at = at.parentElement) {
    if (at === screen) return true;
    if (at.tagName === 'RN:ModalHostView') return false;
  }
  return false;
}

/**
 * Whether the keyboard is open. When it hides, the input of the given screen loses the focus: Android leaves it there,
 * and the next tap on it would not open the keyboard again.
 */
export function useKeyboard(screen?: RefObject<View | null>): boolean {
  const [open, setOpen] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setOpen(!isSheetOpen()));
    const hidden = Keyboard.addListener('keyboardDidHide', () => {
      setOpen(false);
      const input = TextInput.State.currentlyFocusedInput();
      if (input && screen?.current && isInside(screen.current as Drawn, input as Drawn)) input.blur();
    });
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [screen]);
  return open;
}
