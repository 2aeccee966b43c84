import { type BiParams, ctxOf } from '../context';

const OWN = ['category', 'bucket', 'top', 'dim', 'view'] as const;

/** What the records are asked with: the context, and what was tapped. */
export function drillQuery(p: BiParams): Record<string, string> {
  const query: Record<string, string> = { ...ctxOf(p), metric: p.metric ?? 'visits' };
  for (const key of OWN) if (p[key]) query[key] = p[key];
  return query;
}
