import type { ReactNode } from 'react';

export interface DataColumn<Row> {
  /** Heads the column, or stands before the value in a phone's card; may be empty. */
  label: string;
  /** Nothing shows as a dash. */
  cell: (row: Row) => ReactNode;
  /** Numbers stand at the end of their column. */
  num?: boolean;
  /** Share of the free width. */
  flex?: number;
  /** Wins over `flex`. */
  width?: number;
  /** Place in a phone's card. */
  phone?: 'title' | 'meta' | 'body' | 'end';
}
