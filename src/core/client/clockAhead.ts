/** A clock that is off by less counts as right: answers take their time. */
const RIGHT_MS = 120_000;

/** The server tells its time in whole seconds. */
const SECOND_MS = 1000;

/** Undefined until this run of the app has heard the server's time. */
let ahead: number | undefined;

let heard = () => {};
const isHeard = new Promise<void>((done) => {
  heard = done;
});

/** Hear when the phone's clock turns out to be off, or to have been set anew. */
const listeners = new Set<() => void>();

/**
 * Told by every request that the server has answered: when it began and ended by the phone's clock, and what came back.
 * The answer was made in between: what lies further off is the clock's fault, and neither a slow line's nor that of a
 * phone that was put away.
 */
export function compareClocks(begunAt: number, endedAt: number, headers: Headers): void {
  const madeAt = Date.parse(headers.get('date') ?? '') + Number(headers.get('age') ?? 0) * SECOND_MS;
  if (Number.isNaN(madeAt)) return;
  const [least, most] = [begunAt - madeAt - SECOND_MS, endedAt - madeAt];
  // else the app's time would move a little with every answer
  if (ahead !== undefined && least <= ahead && ahead <= most) return;
  const next = least > RIGHT_MS ? least + SECOND_MS : most < -RIGHT_MS ? most : 0;
  const isNews = next !== clockAhead();
  ahead = next;
  heard();
  if (isNews) for (const told of [...listeners]) told();
}

/** By how many ms the phone's clock is ahead of the server's, below 0 when it is behind; 0 for one that is right. */
export const clockAhead = (): number => ahead ?? 0;

/**
 * Some moments are told by the phone's clock, others by a right one, such as the satellites'. By the phone's clock it
 * was then the later of both, unless that is after `end`, when it had already happened.
 */
export function byPhone(at: number, end: number): number {
  const other = at + clockAhead();
  return Math.max(at, other) <= end ? Math.max(at, other) : Math.min(at, other);
}

/** The server's time in ms, whatever the phone's clock says; undefined until this run of the app has heard it. */
export const serverNow = (): number | undefined => (ahead === undefined ? undefined : Date.now() - ahead);

/** The server's time in ms, as soon as this run of the app has heard it. */
export const serverTime = (): Promise<number> => isHeard.then(() => Date.now() - clockAhead());

/** Gives the function that removes the listener. */
export function onClockNews(told: () => void): () => void {
  listeners.add(told);
  return () => void listeners.delete(told);
}
