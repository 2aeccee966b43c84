import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { T } from '@/core/text';
import { radius, space, useTheme } from '@/core/theme';
import { Cell } from './Cell';
import type { DataColumn } from './DataColumn';
import { RowFrame } from './RowFrame';

interface CardRowProps<Row> {
  row: Row;
  cols: readonly DataColumn<Row>[];
  onPress: ((row: Row) => void) | undefined;
}

function DrawnCard<Row>({ row, cols, onPress }: CardRowProps<Row>) {
  const { c } = useTheme();
  const cells = cols.map((col, index) => ({ ...col, index, value: col.cell(row) }));
  const at = (phone: DataColumn<Row>['phone']) => cells.filter((cell) => (cell.phone ?? 'body') === phone);
  const title = at('title');
  const end = at('end');
  const meta = at('meta');
  return (
    <RowFrame
      onPress={onPress && (() => onPress(row))}
      style={[styles.card, { borderColor: c.line2, backgroundColor: c.surface2 }]}
    >
      {title.length + end.length > 0 && (
        <View style={styles.line}>
          <View style={styles.title}>
            {title.map(({ index, value }) => (
              <Cell key={index} value={value} bold />
            ))}
          </View>
          {end.map(({ index, value }) => (
            <View key={index} style={styles.shrink}>
              <Cell value={value} />
            </View>
          ))}
        </View>
      )}
      {meta.length > 0 && (
        <View style={styles.meta}>
          {meta.map(({ index, value }, place) => (
            <View key={index} style={styles.fact}>
              {place > 0 && (
                <T v="xs" muted style={styles.level}>
                  |
                </T>
              )}
              <View style={styles.shrink}>
                <Cell value={value} muted />
              </View>
            </View>
          ))}
        </View>
      )}
      {at('body').map(({ index, label, value }) => (
        <View key={index} style={styles.line}>
          {label !== '' && (
            <T v="xs" muted style={[styles.label, styles.level]}>
              {label}
            </T>
          )}
          <View style={styles.body}>
            <Cell value={value} />
          </View>
        </View>
      ))}
    </RowFrame>
  );
}

/** Cards that stand already aren't drawn again with each further step of a long table. */
export const CardRow = memo(DrawnCard) as typeof DrawnCard;

const styles = StyleSheet.create({
  card: { gap: space.s1, padding: space.s3, borderWidth: 1, borderRadius: radius.sm },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s2 },
  // a long badge at the end breaks its line before it leaves the name no room
  title: { flex: 1, minWidth: '40%', flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s2 },
  shrink: { flexShrink: 1 },
  meta: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6 },
  // the line between two facts goes with the second one
  fact: { flexDirection: 'row', maxWidth: '100%', gap: 6 },
  label: { width: 96 },
  // as high as a line of the value beside it
  level: { lineHeight: 21 },
  body: { flex: 1, alignItems: 'flex-start' },
});
