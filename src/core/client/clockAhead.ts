/** A clock that is off by less counts as right: answers take their time. */
const RIGHT_MS = 120_000;

let ahead = 0;

/**
 * Told by every request: when it began by the phone's clock, and what came back. The answer was made later than that, so
 * neither a slow line nor a phone that was put away makes a right clock wrong.
 */
export function compareClocks(begunAt: number, headers: Headers): void {
  const madeAt = Date.parse(headers.get('date') ?? '') + Number(headers.get('age') ?? 0) * 1000;
  if (Number.isNaN(madeAt)) return;
  ahead = begunAt - madeAt > RIGHT_MS ? begunAt - madeAt : 0;
}

/** By how many ms the phone's clock is ahead of the server's; 0 for one that is right. */
export const clockAhead = (): number => ahead;
