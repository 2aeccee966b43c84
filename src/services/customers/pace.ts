/** A frame lasts 16 ms, and the screen needs most of it. */
const PIECE_MS = 6;

/** Cuts long work into pieces, so that the app can be used meanwhile. */
export interface Pace {
  /** Ask often. */
  isDue(): boolean;
  taken(): Promise<void>;
}

export function pace(): Pace {
  let since = Date.now();
  return {
    isDue: () => Date.now() - since >= PIECE_MS,
    async taken() {
      await new Promise((done) => setTimeout(done));
      since = Date.now();
    },
  };
}
