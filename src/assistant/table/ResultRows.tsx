import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSteps } from '@/core/data';
import { SideScroll } from '@/core/layout';
import { T } from '@/core/text';
import { space, useTheme } from '@/core/theme';
import type { Cell } from '../conversation/types';
import { cellNumber, cellText } from './cells';
import { columnWidths } from './columnWidths';

interface ResultRowsProps {
  columns: readonly string[];
  rows: readonly (readonly Cell[])[];
}

export function ResultRows({ columns, rows }: ResultRowsProps) {
  const widths = columnWidths(columns, rows);
  const drawn = useSteps(rows.length);
  return (
    <SideScroll around={space.s3} width={widths.reduce((sum, width) => sum + width, 0)}>
      <Line head cells={columns} widths={widths} />
      {rows.slice(0, drawn).map((row, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: rows are known by their place
        <Line key={place} cells={row} widths={widths} />
      ))}
    </SideScroll>
  );
}

interface LineProps {
  head?: boolean;
  cells: readonly Cell[];
  widths: readonly number[];
}

const Line = memo(function Line({ head, cells, widths }: LineProps) {
  const { c } = useTheme();
  return (
    <View style={[styles.line, { borderBottomColor: head ? c.line : c.line2 }]}>
      {widths.map((width, place) => (
        <T
          // biome-ignore lint/suspicious/noArrayIndexKey: columns are known by their place
          key={place}
          v="small"
          selectable
          bold={head}
          numberOfLines={4}
          // or Persian text moves a leading minus behind the number
          ltr={cellNumber(cells[place]) !== null}
          style={[styles.cell, { width }]}
        >
          {cellText(cells[place])}
        </T>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', borderBottomWidth: 1 },
  cell: { paddingVertical: space.s2, paddingEnd: space.s2 },
});
