import { useState } from 'react';

/**
 * The one chip that is chosen, or none. It goes together with its chip: nothing else could take the choice back. A second
 * press on the chip does so too.
 */
export function useChosen<Id>(offered: readonly Id[]): [chosen: Id | null, toggle: (id: Id | null) => void] {
  const [chosen, setChosen] = useState<Id | null>(null);
  const isGone = chosen !== null && !offered.includes(chosen);
  if (isGone) setChosen(null);
  return [isGone ? null : chosen, (id) => setChosen((now) => (now === id ? null : id))];
}
