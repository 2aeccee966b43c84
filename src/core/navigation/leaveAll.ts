/** A screen with unsaved changes. */
interface Guard {
  /** Asks whether the changes may go. */
  mayGo: () => Promise<boolean>;
  /** Settles once the screen is no longer held. */
  letGo: () => Promise<void>;
}

const guards = new Set<Guard>();

/** Gives the function that removes the guard. */
export function addGuard(guard: Guard): () => void {
  guards.add(guard);
  return () => void guards.delete(guard);
}

async function afterAsking(step: () => void) {
  const all = [...guards].reverse();
  for (const { mayGo } of all) if (!(await mayGo())) return;
  await Promise.all(all.map(({ letGo }) => letGo()));
  step();
}

/** For a step that takes every screen away: it waits until the user drops unsaved changes, and never comes if he doesn't. */
export function leaveAll(step: () => void): void {
  if (guards.size === 0) step();
  else void afterAsking(step);
}
