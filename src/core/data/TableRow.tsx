import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { T } from '@/core/text';
import { font, space, useTheme } from '@/core/theme';
import { Cell } from './Cell';
import type { DataColumn } from './DataColumn';
import { RowFrame } from './RowFrame';

function place<Row>({ width, flex = 1, num }: DataColumn<Row>): ViewStyle {
  return {
    ...(width === undefined ? { flex } : { width }),
    minWidth: 0,
    alignItems: num ? 'flex-end' : 'flex-start',
  };
}

export function TableHead<Row>({ cols }: { cols: readonly DataColumn<Row>[] }) {
  const { c } = useTheme();
  return (
    <View style={[styles.head, { borderBottomColor: c.line }]}>
      {cols.map((col, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: columns are known by their place; labels may be empty
        <View key={index} style={place(col)}>
          <T v="xs" muted numberOfLines={2} style={styles.label}>
            {col.label}
          </T>
        </View>
      ))}
    </View>
  );
}

interface TableRowProps<Row> {
  row: Row;
  cols: readonly DataColumn<Row>[];
  onPress: ((row: Row) => void) | undefined;
  last: boolean;
}

function DrawnRow<Row>({ row, cols, onPress, last }: TableRowProps<Row>) {
  const { c } = useTheme();
  return (
    <RowFrame
      onPress={onPress && (() => onPress(row))}
      style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: c.line2 }]}
    >
      {cols.map((col, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: columns are known by their place; labels may be empty
        <View key={index} style={place(col)}>
          <Cell value={col.cell(row)} bold={index === 0} />
        </View>
      ))}
    </RowFrame>
  );
}

/** Rows that stand already aren't drawn again with each further step of a long table. */
export const TableRow = memo(DrawnRow) as typeof DrawnRow;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: space.s3, paddingBottom: space.s2, borderBottomWidth: 1 },
  label: { fontFamily: font.medium },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s3,
    minHeight: 40,
    paddingVertical: space.s2,
  },
});
