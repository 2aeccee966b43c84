import { compact } from '@/core/charts';
import { fa } from '@/core/format';
import { type BiFigure, pctOrNone } from '../context';
import { CellText, type StickyColumn } from './StickyTable';

/** A column of figures, sorted by them. */
export const figures = <Row,>(
  key: string,
  label: string,
  width: number,
  value: (row: Row) => BiFigure,
  text: (value: BiFigure) => string = fa,
): StickyColumn<Row> => ({
  key,
  label,
  width,
  value,
  cell: (row) => <CellText>{text(value(row))}</CellText>,
});

/** A short amount; a missing one isn't 0. */
const amount = (value: BiFigure): string => (value == null ? '—' : compact(value));

interface Sold {
  sales: BiFigure;
  attainment: BiFigure;
}

/** What both tables tell of sales. */
export const salesColumns = <Row extends Sold>(): StickyColumn<Row>[] => [
  figures('sales', 'فروش (ریال)', 96, ({ sales }) => sales, amount),
  figures('attainment', 'تحقق هدف', 72, ({ attainment }) => attainment, pctOrNone),
];

/** Marks the columns of demonstration data. */
export const marked = <Row,>(cols: StickyColumn<Row>[], mockCols: readonly string[]): StickyColumn<Row>[] =>
  cols.map((col) => ({ ...col, mock: mockCols.includes(col.key) }));
