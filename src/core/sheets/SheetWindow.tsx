import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, Modal, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OwnWindow, Press } from '@/core/press';
import { radius, space, useTheme } from '@/core/theme';
import { SheetToast } from '@/core/toast';
import { AboveKeyboard } from './AboveKeyboard';
import { SheetPanel } from './SheetPanel';
import type { SheetProps } from './SheetProps';
import { SheetShown } from './SheetShown';
import { useCountedSheet } from './sheetsOpen';

/** From this width on, a sheet is a dialog in the middle of the window. */
const WIDE = 720;

/** `away` is 1 out of sight and 0 in place; the rest follows without JavaScript, so that a busy phone draws it smoothly. */
function newMotion(windowHeight: number) {
  const away = new Animated.Value(1);
  const height = new Animated.Value(windowHeight);
  const appear = away.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  return { away, height, appear, slide: { transform: [{ translateY: Animated.multiply(away, height) }] } };
}

export function SheetWindow(sheet: SheetProps) {
  const { open, title, footer, question, full = false } = sheet;
  const { c } = useTheme();
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  const [{ away, height, appear, slide }] = useState(() => newMotion(window.height));
  const [onScreen, setOnScreen] = useState(false);
  const [shown, setShown] = useState(false);
  const [panel, setPanel] = useState(0);
  const dialog = !full && window.width >= WIDE;
  useCountedSheet();
  const gone = useEffectEvent(() => sheet.onGone?.());

  useEffect(() => {
    if (open && !onScreen) return;
    Animated.timing(away, {
      toValue: open ? 0 : 1,
      duration: open ? 240 : 180,
      easing: open ? Easing.out(Easing.cubic) : Easing.in(Easing.quad),
      useNativeDriver: Platform.OS !== 'web',
    }).start(({ finished }) => {
      if (!finished) return;
      if (open) setShown(true);
      else gone();
    });
  }, [open, onScreen, away]);

  const close = () => {
    if (open) sheet.onClose();
  };

  return (
    <OwnWindow>
      <Modal transparent visible aria-label={title} onRequestClose={close} onShow={() => setOnScreen(true)}>
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: appear }]}>
          <Press
            aria-hidden
            focusable={false}
            style={styles.backdrop}
            // before that, it is the second half of the double tap that opened the sheet
            onPress={() => shown && close()}
          />
        </Animated.View>
        <AboveKeyboard clear={insets.bottom} style={styles.through}>
          <View
            style={[
              styles.fill,
              dialog ? styles.middle : styles.bottom,
              !full && { paddingTop: insets.top },
              open ? styles.through : styles.untouchable,
            ]}
          >
            <Animated.View
              onLayout={({ nativeEvent: { layout } }) => {
                height.setValue(layout.height);
                setPanel(Math.round(layout.height));
              }}
              style={[
                { backgroundColor: c.surface },
                full
                  ? [styles.fill, { paddingTop: insets.top }]
                  : [styles.panel, { maxHeight: window.height * 0.88 }],
                dialog ? [styles.dialog, { opacity: appear }] : [slide, { paddingBottom: insets.bottom }],
              ]}
            >
              <SheetShown value={shown}>
                <SheetPanel {...sheet} />
              </SheetShown>
            </Animated.View>
            <SheetToast
              open={open}
              bottom={question && !dialog ? panel + space.s2 : insets.bottom + (footer ? 96 : 24)}
            />
          </View>
        </AboveKeyboard>
      </Modal>
    </OwnWindow>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  fill: { flex: 1 },
  through: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  bottom: { justifyContent: 'flex-end' },
  middle: { justifyContent: 'center', alignItems: 'center' },
  panel: {
    flexShrink: 1,
    overflow: 'hidden',
    borderTopStartRadius: radius.lg,
    borderTopEndRadius: radius.lg,
  },
  dialog: { width: 520, borderRadius: radius.lg },
});
