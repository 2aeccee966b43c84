import { niceTicks } from './niceTicks';
import { clamp, isNumber, type Value } from './values';

export interface LineSeries {
  name: string;
  /** By label; what is missing leaves a gap in the line. */
  values: readonly Value[];
  /** A series to compare with. */
  dashed?: boolean;
  /** A series for the background. */
  muted?: boolean;
}

/** Where points lie: from the start edge, and from the top. */
export interface Place {
  x: (index: number) => number;
  y: (value: number) => number;
}

const INSET = 8;

/** The ticks of a scale that reaches every value and the target; the last one is its top. */
export function lineTicks(series: readonly LineSeries[], target: Value, height: number): number[] {
  const largest = series
    .flatMap(({ values }) => values)
    .reduce<number>((top, value) => (isNumber(value) && value > top ? value : top), Math.max(0, target ?? 0));
  return niceTicks(largest, height >= 200 ? 5 : 4);
}

export function placeIn(count: number, width: number, height: number, top: number): Place {
  return {
    x: (index) => (count > 1 ? INSET + (index * (width - 2 * INSET)) / (count - 1) : width / 2),
    y: (value) => INSET + (1 - value / top) * (height - INSET - 1),
  };
}

/** Which point is nearest to a share of the width. */
export const nearestPoint = (count: number, width: number, share: number) =>
  count > 1
    ? clamp(Math.round(((share * width - INSET) / (width - 2 * INSET)) * (count - 1)), 0, count - 1)
    : 0;

/** Vector drawings are not mirrored by the layout. */
export const mirrored = ({ x, y }: Place, width: number): Place => ({ x: (index) => width - x(index), y });

const point = ({ x, y }: Place, index: number, value: number) =>
  `${x(index).toFixed(1)} ${y(value).toFixed(1)}`;

/** The line from one index to another, broken where a value is missing. */
export function linePath(values: readonly Value[], from: number, to: number, place: Place): string {
  let path = '';
  for (let i = from; i <= to; i++) {
    const value = values[i];
    if (!isNumber(value)) continue;
    path += `${i > from && isNumber(values[i - 1]) ? 'L' : 'M'}${point(place, i, value)}`;
  }
  return path;
}

/** The area between the line and the baseline, a closed shape for each stretch without a gap. */
export function areaPath(values: readonly Value[], count: number, place: Place): string {
  let path = '';
  for (let from = 0; from < count; from++) {
    let to = from;
    while (to < count && isNumber(values[to])) to++;
    if (to - from > 1)
      path += `${linePath(values, from, to - 1, place)}L${point(place, to - 1, 0)}L${point(place, from, 0)}Z`;
    from = to;
  }
  return path;
}

/** A main line; the stretch into a period that still runs is drawn apart. */
export function mainPaths(
  values: readonly Value[],
  count: number,
  partial: number | undefined,
  place: Place,
): { line: string; running?: string } {
  if (!partial || !isNumber(values[partial - 1]) || !isNumber(values[partial]))
    return { line: linePath(values, 0, count - 1, place) };
  return {
    line: linePath(values, 0, partial - 1, place) + linePath(values, partial, count - 1, place),
    running: linePath(values, partial - 1, partial, place),
  };
}

/** The index of the last value, -1 when there is none. */
export function lastIndex(values: readonly Value[], count: number): number {
  let index = count - 1;
  while (index >= 0 && !isNumber(values[index])) index--;
  return index;
}

/** Which labels are written when not all of them fit: evenly spread, the first and the last among them. */
export function shownLabels(count: number, width: number, labelWidth: number): number[] {
  const fit = Math.max(2, Math.floor(width / (labelWidth + 10)));
  if (count <= fit) return Array.from({ length: count }, (_, i) => i);
  return [...new Set(Array.from({ length: fit }, (_, j) => Math.round((j * (count - 1)) / (fit - 1))))];
}
