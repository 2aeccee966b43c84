import { Children, type ReactNode, type RefObject, useImperativeHandle, useRef } from 'react';
import { FlatList, type ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { radius, space, useTheme } from '@/core/theme';

/** A list too long to be drawn whole: only the rows near the view are. */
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
        <ListedRow card={card} first={index === 0} last={index === rows.length - 1}>
          {row(item, index)}
        </ListedRow>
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

interface ListedRowProps {
  card: boolean | undefined;
  first: boolean;
  last: boolean;
  children: ReactNode;
}

function ListedRow({ card, first, last, children }: ListedRowProps) {
  const { c } = useTheme();
  if (!card) return <View style={!first && styles.apart}>{children}</View>;
  return (
    <View
      style={[
        styles.part,
        { backgroundColor: c.surface, borderColor: c.line },
        first && styles.first,
        last && styles.last,
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // The spacers that stand for rows out of sight would get gaps too.
  content: { gap: 0 },
  above: { gap: space.s4, paddingBottom: space.s4 },
  below: { gap: space.s4, paddingTop: space.s4 },
  apart: { paddingTop: space.s4 },
  part: { paddingHorizontal: space.s4, borderStartWidth: 1, borderEndWidth: 1 },
  first: {
    paddingTop: space.s2,
    borderTopWidth: 1,
    borderTopStartRadius: radius.md,
    borderTopEndRadius: radius.md,
  },
  last: {
    paddingBottom: space.s2,
    borderBottomWidth: 1,
    borderBottomStartRadius: radius.md,
    borderBottomEndRadius: radius.md,
  },
});
