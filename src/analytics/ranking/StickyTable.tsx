import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { LARGEST_FONT, sum } from '@/core/charts';
import { SideScroll, useWidth } from '@/core/layout';
import { Press } from '@/core/press';
import { Icon, T } from '@/core/text';
import { radius, useTheme } from '@/core/theme';
import type { BiFigure } from '../context';
import { nextSort, type Sort, sorted } from './sorting';

export interface StickyColumn<Row> {
  key: string;
  label: string;
  width: number;
  cell: (row: Row) => ReactNode;
  /** Without it the column can't be sorted by. */
  value?: (row: Row) => BiFigure;
  /** Demonstration data. */
  mock?: boolean;
}

interface StickyTableProps<Row> {
  rows: readonly Row[];
  /** Stays in place while the others scroll. */
  first: { label: string; width: number; cell: (row: Row) => ReactNode };
  cols: readonly StickyColumn<Row>[];
  keyOf: (row: Row) => string;
  onRow?: (row: Row) => void;
  rowH?: number;
  rowLabel?: (row: Row) => string;
}

/** A table that is wider than a phone. */
export function StickyTable<Row>(props: StickyTableProps<Row>) {
  const { rows: given, first, cols, keyOf, onRow, rowH = 52, rowLabel } = props;
  const { c } = useTheme();
  const [width, onLayout] = useWidth();
  const [sort, setSort] = useState<Sort>();
  // both halves of a row are as high as each other, whatever size the phone gives its texts
  const scale = Math.min(useWindowDimensions().fontScale, LARGEST_FONT);
  const head = { height: HEAD * scale, backgroundColor: c.surface2 };
  const row = { height: rowH * scale, borderTopWidth: 1, borderTopColor: c.line2 };

  const by = cols.find(({ key }) => key === sort?.key)?.value;
  const rows = sort && by ? sorted(given, by, sort.down) : given;
  const needed = sum(cols.map((col) => col.width));
  const room = Math.max(needed, width - first.width - 2);

  return (
    <View style={[styles.frame, { borderColor: c.line }]} onLayout={onLayout}>
      <View
        style={[styles.first, { width: first.width, backgroundColor: c.surface, borderEndColor: c.line }]}
      >
        <View style={[styles.cell, styles.lead, head]}>
          <Title>{first.label}</Title>
        </View>
        {rows.map((one) => (
          <Press
            key={keyOf(one)}
            role={onRow && 'button'}
            aria-label={rowLabel?.(one)}
            disabled={!onRow}
            onPress={() => onRow?.(one)}
            style={[styles.cell, styles.lead, row]}
          >
            {first.cell(one)}
          </Press>
        ))}
      </View>
      <View style={styles.rest}>
        {width > 0 && (
          <SideScroll width={room}>
            <View style={{ width: room }}>
              <View style={[styles.line, head]}>
                {cols.map((col) => (
                  <ColumnTitle
                    key={col.key}
                    col={col}
                    sort={sort?.key === col.key ? sort : undefined}
                    onPress={() => setSort(nextSort(sort, col.key))}
                  />
                ))}
              </View>
              <View aria-hidden importantForAccessibility="no-hide-descendants">
                {rows.map((one) => (
                  <Press
                    key={keyOf(one)}
                    focusable={false}
                    disabled={!onRow}
                    onPress={() => onRow?.(one)}
                    style={[styles.line, row]}
                  >
                    {cols.map((col) => (
                      <View key={col.key} style={[styles.cell, styles.figure, place(col)]}>
                        {col.cell(one)}
                      </View>
                    ))}
                  </Press>
                ))}
              </View>
            </View>
          </SideScroll>
        )}
      </View>
    </View>
  );
}

const place = ({ width }: { width: number }) => ({ flexBasis: width, minWidth: width });

interface ColumnTitleProps<Row> {
  col: StickyColumn<Row>;
  sort: Sort | undefined;
  onPress: () => void;
}

function ColumnTitle<Row>({ col, sort, onPress }: ColumnTitleProps<Row>) {
  const { c } = useTheme();
  const { label, value, mock } = col;
  const content = (
    <>
      <View style={styles.title}>
        <Title bold={!!sort}>{label}</Title>
        {sort && <Icon name={sort.down ? 'arrow-down' : 'arrow-up'} size={12} color={c.ink} />}
      </View>
      {mock && (
        <T v="xs" color={c.violet} maxFontSizeMultiplier={LARGEST_FONT} style={styles.mock}>
          نمایشی
        </T>
      )}
    </>
  );
  const style = [styles.cell, styles.figure, place(col)];
  if (!value) return <View style={style}>{content}</View>;
  return (
    <Press role="button" aria-label={`مرتب‌سازی بر اساس ${label}`} onPress={onPress} style={style}>
      {content}
    </Press>
  );
}

const Title = ({ children, bold = false }: { children: string; bold?: boolean }) => (
  <T v="xs" muted={!bold} bold={bold} numberOfLines={1} maxFontSizeMultiplier={LARGEST_FONT}>
    {children}
  </T>
);

interface CellTextProps {
  children: string;
  muted?: boolean;
  /** Lines that it may take. */
  lines?: number;
}

export const CellText = ({ children, muted, lines = 1 }: CellTextProps) => (
  <T v="small" center muted={muted} numberOfLines={lines} maxFontSizeMultiplier={LARGEST_FONT}>
    {children}
  </T>
);

export const CellName = ({ children, ltr }: { children: string; ltr?: boolean }) => (
  <T v="small" bold ltr={ltr} numberOfLines={1} maxFontSizeMultiplier={LARGEST_FONT}>
    {children}
  </T>
);

const HEAD = 44;

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', borderWidth: 1, borderRadius: radius.sm, overflow: 'hidden' },
  first: { borderEndWidth: 1 },
  rest: { flex: 1, minWidth: 0 },
  line: { flexDirection: 'row' },
  cell: { justifyContent: 'center', paddingHorizontal: 3 },
  lead: { paddingHorizontal: 8 },
  figure: { flexGrow: 1, alignItems: 'center' },
  title: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  mock: { fontSize: 10, lineHeight: 13 },
});
