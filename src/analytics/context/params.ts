import type { BiAnswer } from './BiAnswer';
import type { BiView } from './BiMeta';
import {
  type BiCtx,
  type BiDrillParams,
  type BiParams,
  CTX_KEYS,
  type DrillExtras,
  FILTER_KEYS,
  type FilterKey,
} from './keys';

type View = Pick<BiView, 'id' | 'filters'>;

/** The first value of each parameter; empty ones are left out. */
export const firstValues = (given: Record<string, string | string[] | undefined>): BiParams =>
  Object.fromEntries(
    Object.entries(given).flatMap(([key, value]) => {
      const first = [value].flat()[0];
      return first ? [[key, first]] : [];
    }),
  );

/** The context of an address. Days belong to a custom period alone. */
export function ctxOf(p: BiParams): BiCtx {
  const ctx: BiCtx = {};
  for (const key of CTX_KEYS) if (p[key]) ctx[key] = p[key];
  if (ctx.period === 'custom') return ctx;
  const { from, to, ...rest } = ctx;
  return rest;
}

/** On the page of one rep the rep is whom it is about, no filter. */
const isWhom = (key: FilterKey, { id }: View) => key === 'rep' && id === 'rep';

/** The filters that a view goes by, without the rep that it is about. */
export const appliedKeys = (view: View): FilterKey[] =>
  FILTER_KEYS.filter((key) => !isWhom(key, view) && (view.filters?.includes(key) ?? true));

/** The filters of the address that the view takes no notice of. */
export const ignoredKeys = (p: BiParams, view: View): FilterKey[] =>
  FILTER_KEYS.filter((key) => p[key] && !isWhom(key, view) && view.filters && !view.filters.includes(key));

/**
 * The context of what the page shows: it goes with records, summary and questions. Filters that the view takes no notice
 * of stay behind, or a number would open the records of another. `answer` is given when it belongs to the view.
 */
export function pageCtx(p: BiParams, view: View, answer?: Pick<BiAnswer, 'context'>): BiCtx {
  const ctx = ctxOf(p);
  for (const key of ignoredKeys(p, view)) delete ctx[key];
  const shown = answer?.context?.rep?.id;
  if (view.id === 'rep' && !ctx.rep && shown != null) ctx.rep = String(shown);
  return ctx;
}

/** A context with more, or other, parameters. */
export const apiQuery = (ctx: BiCtx, more?: Record<string, string>): Record<string, string> => ({
  ...ctx,
  ...more,
});

/** The address of the records behind what was tapped; `sub` says what that was. */
export function drillParams(ctx: BiCtx, extras: DrillExtras, sub?: string, view?: string): BiDrillParams {
  const params: BiDrillParams = { ...ctx };
  for (const [key, value] of Object.entries(extras))
    if (value !== null && value !== undefined && value !== '') params[key] = String(value);
  return { ...params, ...(sub && { sub }), ...(view && { view }) };
}
