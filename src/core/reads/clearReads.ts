import { cache } from './cache';
import { refreshShown } from './refresh';

let count = 0;

/** How often all answers were forgotten: what was asked for before that is nobody's any more. */
export const clearings = () => count;

/**
 * For another account or mode: forgets every answer, also those still under way. What stays on screen is
 * read anew, a moment later: most of it is about to go.
 */
export function clearReads(): void {
  count += 1;
  for (const read of cache.getQueryCache().getAll()) {
    if (read.getObserversCount()) read.reset();
    else cache.getQueryCache().remove(read);
  }
  setTimeout(refreshShown);
}
