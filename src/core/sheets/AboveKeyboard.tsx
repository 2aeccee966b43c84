import { type ReactNode, useContext, useEffect, useState } from 'react';
import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OverPages } from '@/core/press';
import { isSheetOpen } from './sheetsOpen';

interface AboveKeyboardProps {
  /** Distance from the top of the window. */
  top?: number;
  /** How far the content keeps clear of the bottom by itself; so much of it may lie behind the keyboard. */
  clear?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Fills its place and ends where the keyboard begins. React Native's KeyboardAvoidingView (0.85) leaves a gap as
 * high as the system bars once the keyboard has gone, because Android then names a wrong place for it.
 */
export function AboveKeyboard({ top = 0, clear = 0, style, children }: AboveKeyboardProps) {
  const keyboard = useKeyboardTop();
  const [height, setHeight] = useState(0);
  const covered = keyboard === undefined ? 0 : Math.max(0, top + height - clear - keyboard);
  return (
    <View
      onLayout={(event) => setHeight(event.nativeEvent.layout.height)}
      style={[styles.fill, style, { paddingBottom: covered }]}
    >
      {children}
    </View>
  );
}

function useKeyboardTop(): number | undefined {
  const isSheet = useContext(OverPages);
  const [top, setTop] = useState(() => (Keyboard.isVisible() ? Keyboard.metrics()?.screenY : undefined));
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', (event) => {
        if (isSheet || !isSheetOpen()) setTop(event.endCoordinates.screenY);
      }),
      Keyboard.addListener('keyboardDidHide', () => setTop(undefined)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [isSheet]);
  return top;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
