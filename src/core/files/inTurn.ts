const last = new Map<string, Promise<unknown>>();

/** What touches one file runs one after another, in the order in which it was asked for. */
export function inTurn<T>(path: string, step: () => Promise<T>): Promise<T> {
  const done = (last.get(path) ?? Promise.resolve()).then(step);
  last.set(
    path,
    done.catch(() => {}),
  );
  return done;
}
