import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PartBoundary } from '@/core/navigation';
import { radius, space, useTheme } from '@/core/theme';

interface ListedRowProps<Item> {
  item: Item;
  index: number;
  last: boolean;
  row: (item: Item, index: number) => ReactNode;
  card: boolean | undefined;
}

/** A component, so that what fails in it stays within the boundary around it. */
const Content = <Item,>({ item, index, row }: Pick<ListedRowProps<Item>, 'item' | 'index' | 'row'>) =>
  row(item, index);

function Row<Item>({ item, index, last, row, card }: ListedRowProps<Item>) {
  const { c } = useTheme();
  const first = index === 0;
  const content = (
    // one odd row takes none of the others away
    <PartBoundary>
      <Content item={item} index={index} row={row} />
    </PartBoundary>
  );
  if (!card) return <View style={!first && styles.apart}>{content}</View>;
  return (
    <View
      style={[
        styles.part,
        { backgroundColor: c.surface, borderColor: c.line },
        first && styles.first,
        last && styles.last,
      ]}
    >
      {content}
    </View>
  );
}

/** Rows that stand already aren't drawn again when others come or go, as with each letter of a search. */
export const ListedRow = memo(Row) as typeof Row;

const styles = StyleSheet.create({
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
