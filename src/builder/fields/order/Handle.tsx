import { useRef } from 'react';
import { type GestureResponderEvent, Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/core/text';
import { space } from '@/core/theme';

interface HandleProps {
  label: string;
  first: boolean;
  last: boolean;
  onStart: () => void;
  /** How far the finger is from where it began. */
  onMove: (dy: number) => void;
  /** `taken`: the phone needed the touch for something else. */
  onEnd: (dy: number, taken: boolean) => void;
  /** One place up (-1) or down (1), for who doesn't drag. */
  onStep: (by: 1 | -1) => void;
}

/** What a row is dragged by. It keeps the touch: the page doesn't scroll under it. */
export function Handle({ label, first, last, onStart, onMove, onEnd, onStep }: HandleProps) {
  const startY = useRef(0);
  const dy = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageY - startY.current;
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={`جابه‌جا کردن «${label}»`}
      accessibilityHint="برای جابه‌جایی بکشید"
      accessibilityActions={[
        ...(first ? [] : [{ name: 'up', label: 'بالاتر' }]),
        ...(last ? [] : [{ name: 'down', label: 'پایین‌تر' }]),
      ]}
      onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'up' ? -1 : 1)}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }) => {
        startY.current = nativeEvent.pageY;
        onStart();
        // on Android the scrolling page would take the touch otherwise
        return true;
      }}
      onResponderMove={(event) => onMove(dy(event))}
      onResponderRelease={(event) => onEnd(dy(event), false)}
      onResponderTerminate={(event) => onEnd(dy(event), true)}
      style={[styles.handle, Platform.OS === 'web' && inBrowser]}
    >
      <Icon name="drag" size={22} />
    </View>
  );
}

/** There the page would scroll with the finger. */
const inBrowser = { touchAction: 'none', cursor: 'grab' } as unknown as ViewStyle;

const styles = StyleSheet.create({
  handle: { width: space.tap, height: space.tap, alignItems: 'center', justifyContent: 'center' },
});
