import { startTransition, useEffect, useState } from 'react';

/**
 * How many rows of a long list to draw now: some at once, the others a few at a time, so that the first can be
 * read and tapped while the rest is on its way. It begins anew when another `list` is named.
 */
export function useSteps(total: number, step = 30, list?: unknown): number {
  const [drawn, setDrawn] = useState(step);
  const [seen, setSeen] = useState(list);
  // a long list that follows a short one begins with its first rows again
  const most = list === seen ? Math.max(total, step) : step;
  if (list !== seen) setSeen(list);
  if (drawn > most) setDrawn(most);

  useEffect(() => {
    if (drawn >= total) return;
    const timer = setTimeout(() => startTransition(() => setDrawn(drawn + step)));
    return () => clearTimeout(timer);
  }, [drawn, total, step]);

  return Math.min(drawn, total);
}
