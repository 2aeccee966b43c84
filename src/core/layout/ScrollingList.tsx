import { Children, type ReactNode, type RefObject, useImperativeHandle, useRef } from 'react';
import { FlatList, type ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { space } from '@/core/theme';
import { ListedRow } from './ListedRow';

/**
 * A list too long to be drawn whole: only the rows near the view are. No row may hold a sheet: Android detaches rows out of
 * sight, and with them the sheet's window closes.
 */
export interface ScreenList<Item> {
  rows: readonly Item[];
  rowKey: (item: Item, index: number) => string;
  row: (item: Item, index: number) => ReactNode;
  /** The rows stand in one card, as `ListRow`s do; otherwise each stands by itself. */
  card?: boolean;
  /** The end of the list comes near: time for the next page. */
  onEnd?: () => void;
  /** Stands below the rows. */
  after?: ReactNode;
}

interface ScrollingListProps<Item>
  extends Pick<
    ScrollViewProps,
    'children' | 'contentContainerStyle' | 'keyboardShouldPersistTaps' | 'refreshControl'
  > {
  list: ScreenList<Item>;
  scrollRef?: RefObject<ScrollView | null>;
}

export function ScrollingList<Item>({ list, scrollRef, children, ...scrolling }: ScrollingListProps<Item>) {
  const flat = useRef<FlatList<Item>>(null);
  useImperativeHandle(scrollRef, () => flat.current?.getScrollResponder() as unknown as ScrollView);
  const { rows, rowKey, row, card, onEnd, after } = list;
  return (
    <FlatList
      {...scrolling}
      ref={flat}
      contentContainerStyle={[scrolling.contentContainerStyle, styles.content]}
      data={rows}
      keyExtractor={rowKey}
      renderItem={({ item, index }) => (
        <ListedRow item={item} index={index} last={index === rows.length - 1} row={row} card={card} />
      )}
      // five screens above and below: the default of ten costs a cheap phone more than it gives
      windowSize={11}
      onEndReached={onEnd}
      ListHeaderComponent={
        Children.toArray(children).length > 0 ? <View style={styles.above}>{children}</View> : null
      }
      ListFooterComponent={after ? <View style={styles.below}>{after}</View> : null}
    />
  );
}

const styles = StyleSheet.create({
  // The spacers that stand for rows out of sight would get gaps too.
  content: { gap: 0 },
  above: { gap: space.s4, paddingBottom: space.s4 },
  below: { gap: space.s4, paddingTop: space.s4 },
});
