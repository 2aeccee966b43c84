export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Place {
  /** Distance from the window's right edge, where lines begin. */
  start: number;
  width: number;
  maxHeight: number;
  top: number;
  /** Of the room that the panel stands at the bottom of, when it is above its anchor. */
  height?: number;
}

const EDGE = 8;
const GAP = 4;
const TALLEST = 440;
/** With less room than this below the anchor, the panel looks for more above it. */
const ENOUGH = 260;

export function popoverPlace(anchor: Box, window: { width: number; height: number }, wanted: number): Place {
  const below = window.height - (anchor.y + anchor.height) - 12;
  const above = anchor.y - 12;
  const up = below < ENOUGH && above > below;

  const width = Math.min(wanted, window.width - 2 * EDGE);
  const left = Math.max(EDGE, Math.min(anchor.x + anchor.width - width, window.width - width - EDGE));
  return {
    start: window.width - left - width,
    width,
    maxHeight: Math.min(TALLEST, up ? above : below),
    // counted from the top alone: older Androids tell a window's height without the system's bars
    ...(up ? { top: 0, height: anchor.y - GAP } : { top: anchor.y + anchor.height + GAP }),
  };
}
