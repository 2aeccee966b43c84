import type { DrillExtras, Id } from './keys';

/** A missing figure is null. */
export type BiFigure = number | null | undefined;

interface Block<Kind extends string> {
  id: string;
  kind: Kind;
  title: string;
  note?: string | null;
  /** A page that has to do with it. */
  more?: { href: string; label: string } | null;
  /** The metric whose records stand behind it. */
  drill?: string | null;
  /** What its records are narrowed by; worked out from `drill` when not given. */
  drill_params?: DrillExtras | null;
  /** Demonstration data. */
  mock?: boolean | null;
}

export interface LineBlock extends Block<'line'> {
  /** Jalali month and day, "07/12", or any text. */
  labels: string[];
  series: { name: string; values: BiFigure[]; dashed?: boolean; muted?: boolean }[];
  target?: BiFigure;
  /** The point of a period that still runs; null for none, worked out when absent. */
  partial?: number | null;
  partial_note?: string | null;
  unit?: string | null;
}

/** How many target doctors had how many visits; the last bucket is open. */
export interface HistogramBlock extends Block<'histogram'> {
  labels: string[];
  values: BiFigure[];
}

export interface BarsBlock extends Block<'bars'> {
  items: { key: string; label: string; value: BiFigure }[];
  unit?: string | null;
}

export interface StackBlock extends Block<'stack'> {
  keys: { key: string; label: string }[];
  items: { label: string; total?: BiFigure; values: Record<string, BiFigure> }[];
}

/** Amounts against their targets, in rials. */
export interface BulletsBlock extends Block<'bullets'> {
  items: { label: string; value: BiFigure; target?: BiFigure }[];
}

/** Average scores, out of 100. */
export interface DotsBlock extends Block<'dots'> {
  items: { label: string; value: BiFigure; ref: BiFigure }[];
  /** Evaluations behind them. */
  n?: BiFigure;
  value_label: string;
  ref_label: string;
}

export interface ListBlock extends Block<'list'> {
  items: {
    /** The customer. */
    ref: string;
    badge?: string | null;
    title: string;
    sub?: string | null;
    meta?: string | null;
  }[];
  total?: BiFigure;
}

/** A rep's place in the ranking. */
export interface BiScoreRow {
  rep: { id: Id; name: string; area?: string | null };
  rank: number;
  /** Out of 100. */
  total: BiFigure;
  /** Too little was done for the score to mean something. */
  low_sample?: boolean | null;
  /** Neither visits nor plans. */
  idle?: boolean | null;
  /** Points of the total, by component. */
  contribution: Record<string, BiFigure>;
  /** Out of 100, by component. */
  components: Record<string, BiFigure>;
  /** The average evaluation, which doesn't count. */
  coaching: BiFigure;
}

export interface ScorecardBlock extends Block<'scorecard'> {
  /** In the order in which they are drawn. */
  components: Record<string, { label: string; mock?: boolean | null }>;
  /** The weights of this answer; a component that it lacks doesn't count. */
  used: Record<string, number>;
  /** The weights as they are set. */
  weights: Record<string, number>;
  include_mock?: boolean | null;
  rows: BiScoreRow[];
}

export interface ProductRow {
  product: string;
  visits: BiFigure;
  messages: BiFigure;
  coverage: BiFigure;
  cov_done: BiFigure;
  cov_need: BiFigure;
  objection_rate: BiFigure;
  top_objection: string | null;
  positive: BiFigure;
  reaction_n: BiFigure;
  sales: BiFigure;
  attainment: BiFigure;
  rx_share: BiFigure;
}

export interface ProductBlock extends Block<'product_table'> {
  rows: ProductRow[];
  /** Columns of demonstration data. */
  mock_cols: string[];
}

export interface ProvinceRow {
  province: string;
  reps: BiFigure;
  per_day: BiFigure;
  coverage: BiFigure;
  sales: BiFigure;
  attainment: BiFigure;
}

export interface ProvinceBlock extends Block<'province_table'> {
  rows: ProvinceRow[];
  mock_cols: string[];
}

/** Whatever the server puts on a page under the tiles. */
export type BiBlock =
  | LineBlock
  | HistogramBlock
  | BarsBlock
  | StackBlock
  | BulletsBlock
  | DotsBlock
  | ListBlock
  | ScorecardBlock
  | ProductBlock
  | ProvinceBlock;
