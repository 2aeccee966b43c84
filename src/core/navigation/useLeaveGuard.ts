import { useNavigation } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { addGuard } from './leaveAll';
import { useDropQuestion } from './useDropQuestion';

interface LeaveQuestion {
  title?: string;
  /** The changes are on their way: the question says so, and goes when that has ended. */
  saving?: boolean;
  /** The user goes on with the form after all. */
  onStay?: () => void;
}

/** How many forms of a page still hold a way out of it: each asks for itself, and the last one to agree takes it. */
const holding = new WeakMap<object, number>();

/**
 * While there are unsaved changes, every way out of the screen first asks whether to drop them; the message
 * says what would be lost. Call the function that it gives when the screen leaves by itself, after a save.
 */
export function useLeaveGuard(
  changed: boolean,
  message: string,
  { title, saving = false, onStay }: LeaveQuestion = {},
): () => void {
  const navigation = useNavigation();
  const mayDrop = useDropQuestion(changed && saving);
  const lifted = useRef(false);
  /** Set when all screens leave together; wants to be called once this one isn't held any more. */
  const [free, setFree] = useState<() => void>();

  const mayGo = async () => {
    const may = lifted.current || (await mayDrop(message, title));
    if (!may) onStay?.();
    return may;
  };
  const mayGoNow = useEffectEvent(mayGo);

  useEffect(() => {
    if (changed)
      return addGuard({
        mayGo: () => mayGoNow(),
        letGo: () => new Promise((done) => setFree(() => done)),
      });
    // Who saves and stays is asked again about the next changes.
    lifted.current = false;
  }, [changed]);

  usePreventRemove(changed && !free, async ({ data: { action } }) => {
    holding.set(action, (holding.get(action) ?? 0) + 1);
    if (!(await mayGo())) return;
    const others = (holding.get(action) ?? 1) - 1;
    holding.set(action, others);
    if (!others) navigation.dispatch(action);
  });
  useEffect(() => free?.(), [free]);

  return () => {
    lifted.current = true;
  };
}
