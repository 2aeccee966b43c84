/** What narrows the dashboard, in the order in which the server names it. */
export const FILTER_KEYS = [
  'line',
  'manager',
  'province',
  'rep',
  'product',
  'ctype',
  'specialty',
  'grade',
] as const;

/** The time frame, then the filters: all that the figures depend on. */
export const CTX_KEYS = ['period', 'from', 'to', 'compare', ...FILTER_KEYS] as const;

export type FilterKey = (typeof FILTER_KEYS)[number];
type CtxKey = (typeof CTX_KEYS)[number];

/** What the address of a screen carries; nothing is empty. */
export type BiParams = Readonly<Record<string, string | undefined>>;

/** What the figures are of: the keys that have a value. */
export type BiCtx = Partial<Record<CtxKey, string>>;

/** What a tap narrows the records by, beyond the context or in its place. */
export type DrillExtras = Readonly<Record<string, string | number | null | undefined>>;

/** The address of the records behind a number: context, extras, `sub` and `view`. */
export type BiDrillParams = Record<string, string>;

/** Writes parameters of the dashboard's address; undefined removes one. */
export type SetParams = (params: Partial<Record<string, string | undefined>>) => void;

/** A number here, a text there: compared as texts. */
export type Id = string | number;
