import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { space } from '@/core/theme';
import { CardRow } from './CardRow';
import type { DataColumn } from './DataColumn';
import { TableHead, TableRow } from './TableRow';
import { useReplaced } from './useReplaced';
import { useSteps } from './useSteps';
import { useWide } from './useWide';

export interface DataTableProps<Row> {
  rows: readonly Row[];
  cols: readonly DataColumn<Row>[];
  rowKey: (row: Row, index: number) => string | number;
  onRowPress?: (row: Row) => void;
  empty?: string;
  /** Fixes the layout, which otherwise follows the window. */
  wide?: boolean;
}

/** A table where there is room for one, else a card for each row. */
export function DataTable<Row>({
  rows,
  cols,
  rowKey,
  onRowPress,
  empty = 'موردی نیست.',
  wide,
}: DataTableProps<Row>) {
  const roomy = useWide();
  const shown = useSteps(rows.length, undefined, useReplaced(rows, rowKey));
  if (rows.length === 0)
    return (
      <T v="small" muted center style={styles.empty}>
        {empty}
      </T>
    );

  const drawn = rows.slice(0, shown);
  if (wide ?? roomy)
    return (
      <View>
        <TableHead cols={cols} />
        {drawn.map((row, index) => (
          <TableRow
            key={rowKey(row, index)}
            row={row}
            cols={cols}
            onPress={onRowPress}
            last={index === rows.length - 1}
          />
        ))}
      </View>
    );
  return (
    <View style={styles.cards}>
      {drawn.map((row, index) => (
        <CardRow key={rowKey(row, index)} row={row} cols={cols} onPress={onRowPress} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { paddingVertical: space.s4 },
  cards: { gap: space.s2 },
});
