import { StyleSheet, View } from 'react-native';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import { DimBar, type DimRow } from './DimBar';

interface DimBarsProps {
  rows: readonly DimRow[];
  /** What the marks stand for. */
  refLabel?: string;
  onPress?: (row: DimRow) => void;
  /** Key of the row that was pressed. */
  selected?: string | null;
}

/** A bar for each dimension, and a mark where others stand. */
export function DimBars({ rows, refLabel = 'مرجع', onPress, selected }: DimBarsProps) {
  const { c } = useTheme();
  return (
    <View style={styles.rows}>
      {rows.map((row) => (
        <DimBar
          key={row.key}
          row={row}
          refLabel={refLabel}
          onPress={onPress && (() => onPress(row))}
          selected={row.key === selected}
        />
      ))}
      {rows.some(({ ref }) => ref != null) && (
        <Row>
          <View style={[styles.key, { backgroundColor: c.ink }]} />
          <T v="xs" muted>
            {refLabel}
          </T>
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: space.s3 },
  key: { width: 3, height: 14, borderRadius: 1 },
});
