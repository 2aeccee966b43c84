import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { Press } from '@/core/press';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { FADE_IN, FADE_OUT, type Shown } from './toasts';

interface ToastBoxProps extends Pick<Shown, 'toast' | 'leaving'> {
  hide: () => void;
  bottom: number;
}

export function ToastBox({ toast, leaving, hide, bottom }: ToastBoxProps) {
  const { text, tone, action } = toast;
  const { fg, bg } = useTheme().tone(tone);
  const [opacity] = useState(() => new Animated.Value(0));
  const [last, setLast] = useState({ toast, count: 0 });
  if (toast !== last.toast) setLast({ toast, count: last.count + 1 });

  useEffect(() => {
    Animated.timing(opacity, {
      toValue: leaving ? 0 : 1,
      duration: leaving ? FADE_OUT : FADE_IN,
      useNativeDriver: Platform.OS !== 'web',
    }).start();
  }, [opacity, leaving]);

  return (
    <View style={[styles.place, { bottom }]}>
      <Animated.View
        aria-live="polite"
        style={[
          styles.box,
          { opacity, backgroundColor: bg, borderColor: fg },
          action ? styles.active : styles.passive,
        ]}
      >
        <T color={fg} style={styles.text}>
          {text}
        </T>
        {action && (
          <Press
            // a finger that is down on the button of the toast before doesn't mean this one
            key={last.count}
            role="button"
            style={({ pressed }) => [styles.action, pressed && styles.pressed]}
            onPress={() => {
              hide();
              action.onPress();
            }}
          >
            <T bold color={fg} style={styles.label}>
              {action.label}
            </T>
          </Press>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    start: space.s4,
    end: space.s4,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    width: '100%',
    maxWidth: 560,
    borderWidth: 1,
    borderRadius: radius.md,
    paddingHorizontal: space.s4,
  },
  passive: { paddingVertical: space.s3, pointerEvents: 'none' },
  active: { paddingVertical: space.s1 },
  text: { flex: 1 },
  action: { minHeight: space.tap, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  label: { textDecorationLine: 'underline' },
});
