import { rows, type Sent } from '@/core/reads';
import type { EvalSpec } from './EvalForm';

/** What a form asks, as it can be drawn: a list that is empty may come as null, or not at all. */
export const wholeSpec = (spec: Sent<EvalSpec, 'dims'> | null | undefined): EvalSpec => ({
  ...spec,
  dims: rows(spec?.dims).map((dim) => ({ ...dim, criteria: rows(dim.criteria) })),
});
