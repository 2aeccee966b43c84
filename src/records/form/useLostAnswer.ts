import { useEffectEvent, useLayoutEffect, useState } from 'react';
import type { FieldInputs } from './useFieldInputs';

/**
 * What was sent may have arrived though no answer came: once the page shows that (`isDone`), its form has nothing to keep,
 * and is emptied. Gives the function that hears of the lost answer. `more`: what is typed beside the fields.
 */
export function useLostAnswer(
  { touched, raw }: Pick<FieldInputs, 'touched' | 'raw'>,
  isDone: boolean,
  empty: () => void,
  more?: unknown,
): () => void {
  const typed = JSON.stringify([[...touched].map((key) => [key, raw[key]]), more]);
  const [sent, setSent] = useState<string>();
  const hasArrived = isDone && sent === typed;
  const drop = useEffectEvent(empty);
  useLayoutEffect(() => {
    if (hasArrived) drop();
  }, [hasArrived]);
  return () => setSent(typed);
}
