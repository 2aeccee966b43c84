/** Counts for a row that hasn't been laid out yet. */
const USUAL_HEIGHT = 56;

/** Where a row lands that is dragged by `dy`: behind the farthest neighbour whose middle it has passed. */
export function landing(heights: readonly (number | undefined)[], from: number, dy: number): number {
  const direction = dy > 0 ? 1 : -1;
  let passed = 0;
  let to = from;
  for (let at = from + direction; at >= 0 && at < heights.length; at += direction) {
    const height = heights[at] ?? USUAL_HEIGHT;
    if (Math.abs(dy) <= passed + height / 2) break;
    passed += height;
    to = at;
  }
  return to;
}

/** How far a row makes way for the dragged one. */
export function shiftOf(at: number, from: number, to: number, height = USUAL_HEIGHT): number {
  if (from < to && at > from && at <= to) return -height;
  return to < from && at >= to && at < from ? height : 0;
}
