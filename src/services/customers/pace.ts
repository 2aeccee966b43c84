/** A frame lasts 16 ms, and the screen needs most of it. */
const PIECE_MS = 6;

/** Cuts long work into pieces, so that the app can be used meanwhile. */
export interface Pace {
  /** Ask often. */
  isDue(): boolean;
  taken(): Promise<void>;
}

/**
 * Lets everything else go first. On the phone a timer would wait for the next frame, however little there is to do; it
 * serves where there is nothing better.
 */
const nextTurn = () =>
  new Promise<unknown>((done) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(done);
    else setTimeout(done);
  });

export function pace(): Pace {
  let since = Date.now();
  return {
    isDue: () => Date.now() - since >= PIECE_MS,
    async taken() {
      await nextTurn();
      since = Date.now();
    },
  };
}
