import { useNavigation } from 'expo-router';
import { type ReactNode, type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { RefreshControl, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RefreshNotes } from '@/core/freshness';
import { Revealing } from '@/core/reveal';
import { AboveKeyboard } from '@/core/sheets';
import { persianOrder } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { type ScreenList, ScrollingList } from './ScrollingList';
import { MAX_WIDTH } from './sizes';
import { useFooterLift } from './useFooterLift';
import { useKeyboard } from './useKeyboard';
import { usePull } from './usePull';

export interface ScreenProps<Item> {
  children?: ReactNode;
  /** For the header, where the screen knows more than its address does. */
  title?: string;
  /** A refresh is under way; the spinner turns for it only when the user pulled. */
  refreshing?: boolean;
  /** Pulling the content down. */
  onRefresh?: () => unknown;
  /** A map stands in the page: pulling it down moves the map, and refreshes nothing. */
  holdsMap?: boolean;
  /** Off for a screen that scrolls a part of itself, such as a chat. */
  scroll?: boolean;
  /** Long lists go here; they stand below the children and scroll with them. */
  list?: ScreenList<Item>;
  padded?: boolean;
  /** A bar fixed under the content; it makes way for the keyboard. */
  footer?: ReactNode;
  /** The footer holds a text input, so it stays above the keyboard. */
  footerInput?: boolean;
  maxWidth?: number;
  /** What grows above the part in view doesn't push that down: one tap after another is meant for it. */
  keepsPlace?: boolean;
  /** A tab bar stands below and already keeps clear of the phone's bottom edge. */
  inTab?: boolean;
  scrollRef?: RefObject<ScrollView | null>;
}

export function Screen<Item>({
  children,
  title,
  refreshing = false,
  onRefresh,
  holdsMap = false,
  scroll = true,
  list,
  padded = true,
  footer,
  footerInput = false,
  maxWidth = MAX_WIDTH,
  keepsPlace = false,
  inTab = false,
  scrollRef,
}: ScreenProps<Item>) {
  const { c } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const navigation = useNavigation();
  const screen = useRef<View>(null);
  const own = useRef<ScrollView>(null);
  const scroller = scrollRef ?? own;
  const [top, setTop] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  const [turning, pull] = usePull(refreshing, onRefresh);
  const typing = useKeyboard(screen);
  const footerShows = Boolean(footer) && (!typing || footerInput);
  useFooterLift(footerShows ? footerHeight : 0);

  useLayoutEffect(() => {
    if (title === undefined) return;
    const text = persianOrder(title);
    // `title` would also rename the tab
    navigation.setOptions(navigation.getState()?.type === 'tab' ? { headerTitle: text } : { title: text });
  }, [navigation, title]);

  const box = [styles.box, { maxWidth }, padded && styles.padded];
  const scrolling: ScrollViewProps = {
    keyboardShouldPersistTaps: 'handled',
    // Android's refresh takes a drag from whatever lies inside; with a page that scrolls this way it gets what is left
    nestedScrollEnabled: holdsMap,
    contentContainerStyle: [box, { paddingBottom: space.s6 + (footerShows || typing ? 0 : bottom) }],
    refreshControl: onRefresh && (
      <RefreshControl
        refreshing={turning}
        onRefresh={pull}
        colors={[c.blue]}
        progressBackgroundColor={c.surface}
      />
    ),
  };

  return (
    <View
      ref={screen}
      style={[styles.fill, { backgroundColor: c.bg }]}
      // not measureInWindow: Android counts that from below the status bar, the keyboard's place from the edge
      onLayout={() =>
        screen.current?.measure((_x, _y, _width, _height, _pageX, pageY) =>
          setTop(Math.max(0, Math.round(pageY))),
        )
      }
    >
      <RefreshNotes>
        <AboveKeyboard top={top} style={styles.fill}>
          {!scroll && <View style={[styles.fill, box]}>{children}</View>}
          {scroll && !list && (
            <ScrollView
              {...scrolling}
              ref={scroller}
              style={styles.fill}
              // a browser does it by itself
              maintainVisibleContentPosition={keepsPlace ? { minIndexForVisible: 0 } : undefined}
            >
              <Revealing scroll={scroller}>{children}</Revealing>
            </ScrollView>
          )}
          {scroll && list && (
            <ScrollingList {...scrolling} list={list} scrollRef={scrollRef}>
              {children}
            </ScrollingList>
          )}
          {footerShows && (
            <View
              onLayout={(event) => setFooterHeight(Math.round(event.nativeEvent.layout.height))}
              style={{
                backgroundColor: c.surface,
                borderTopWidth: 1,
                borderTopColor: c.line,
                paddingBottom: typing || inTab ? 0 : bottom,
              }}
            >
              <View style={[styles.footer, { maxWidth }]}>{footer}</View>
            </View>
          )}
        </AboveKeyboard>
      </RefreshNotes>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  box: { width: '100%', alignSelf: 'center', gap: space.s4 },
  padded: { padding: space.s4 },
  footer: { width: '100%', alignSelf: 'center', padding: space.s3 },
});
