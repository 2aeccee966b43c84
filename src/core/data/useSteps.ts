import { startTransition, useEffect, useState } from 'react';

/**
 * How many rows of a long list to draw now: some at once, the others a few at a time, so that the first can be
 * read and tapped while the rest is on its way.
 */
export function useSteps(total: number, step = 30): number {
  const [drawn, setDrawn] = useState(step);
  // a long list that follows a short one begins with its first rows again
  const most = Math.max(total, step);
  if (drawn > most) setDrawn(most);

  useEffect(() => {
    if (drawn >= total) return;
    const timer = setTimeout(() => startTransition(() => setDrawn(drawn + step)));
    return () => clearTimeout(timer);
  }, [drawn, total, step]);

  return Math.min(drawn, total);
}
