import { allPages, container } from './router';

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
  for (const guard of all) guards.delete(guard);
  step();
}

/** For a step that takes every screen away: it waits until the user drops unsaved changes, and never comes if he doesn't. */
export function leaveAll(step: () => void): void {
  if (guards.size === 0) step();
  else void afterAsking(step);
}

/**
 * Goes to `home`, which it lays beneath all pages first: back leads there for whoever keeps his unsaved changes. Answers
 * false, and does nothing, when there are none.
 */
export function leaveUnsaved(home: string): boolean {
  const pages = allPages();
  if (guards.size === 0 || !pages) return false;
  const routes = [{ name: home }, ...pages.routes];
  const dispatch = (type: string, payload?: object) =>
    container().dispatch({ type, target: pages.key, payload });
  dispatch('RESET', { ...pages, index: pages.routes.length, routes });
  dispatch('POP_TO_TOP');
  return true;
}
