import { clamp } from './values';

/** Where a tip about the point `at` stands, counted from the chart's start edge: beside the point, or centred on it. */
export function tipPlace(at: number, chartWidth: number, wanted = 196, centred = false) {
  const width = Math.min(wanted, chartWidth);
  if (centred) return { width, start: clamp(at - width / 2, 0, chartWidth - width) };
  const after = at + 14;
  return { width, start: after + width <= chartWidth ? after : Math.max(0, at - 14 - width) };
}
