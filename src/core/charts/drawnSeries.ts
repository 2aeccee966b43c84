import type { Palette } from '@/core/theme';
import { catColor } from './categories';
import type { LineSeries } from './lineGeometry';

/** A series with its looks. */
export interface DrawnSeries extends Pick<LineSeries, 'name' | 'values'> {
  /** Neither for comparison nor for the background. */
  main: boolean;
  color: string;
  width: number;
  dashed: boolean;
  opacity: number;
}

/** The main series take the category colours in their order. */
export function drawnSeries(series: readonly LineSeries[], c: Palette): DrawnSeries[] {
  let mains = 0;
  return series.map(({ name, values, dashed = false, muted }) => {
    const common = { name, values, dashed, main: false, width: 1.5 };
    if (dashed) return { ...common, color: c.ink, opacity: 0.6 };
    if (muted) return { ...common, color: c.muted, opacity: 0.55 };
    return { ...common, main: true, width: 2, color: catColor(c, mains++), opacity: 1 };
  });
}
