import { PERIODS } from '@/core/kpi';
import type { BiAnswerContext, BiBlock, BiFigure, DrillExtras, LineBlock } from '../context';

/** What the block's own link to its records asks for; none where there is none. */
export function blockDrill({ kind, drill, drill_params }: BiBlock): DrillExtras | undefined {
  if (drill_params) return drill_params;
  if (!drill) return undefined;
  // a list is of those who were never visited
  return kind === 'list' ? { metric: drill, bucket: 0 } : { metric: drill };
}

/** The related page, in the same period where it knows that one. */
export function moreHref(href: string, period: string | undefined): string {
  if (!PERIODS.some(({ id }) => id === period)) return href;
  return `${href}${href.includes('?') ? '&' : '?'}period=${period}`;
}

interface Partial {
  index: number;
  note: string;
}

/** The point of a week that still runs; the server names one, names none, or leaves it to the period's end. */
export function partialOf(
  { labels, partial, partial_note }: LineBlock,
  period: BiAnswerContext['period'] | undefined,
  today: string,
): Partial | undefined {
  if (partial !== undefined)
    return partial === null ? undefined : { index: partial, note: partial_note || 'ناقص' };
  return period && period.end >= today ? { index: labels.length - 1, note: 'هفته جاری تا امروز' } : undefined;
}

/** The series that the chart is about. */
export const mainSeries = ({ series }: LineBlock) =>
  series.find(({ muted, dashed }) => !muted && !dashed) ?? series[0];

/** Whether the chart draws the point hollow: not the first one, and not where there is no value. */
export const isDrawn = ({ index }: Partial, values: readonly BiFigure[]): boolean =>
  index > 0 && values[index] != null;
