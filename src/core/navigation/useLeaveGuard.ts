import { useNavigation } from 'expo-router';
import { usePreventRemove } from 'expo-router/react-navigation';
import { useEffect, useRef } from 'react';
import { useDropQuestion } from './useDropQuestion';

interface LeaveQuestion {
  title?: string;
  /** The user goes on with the form after all. */
  onStay?: () => void;
}

/**
 * While there are unsaved changes, every way out of the screen first asks whether to drop them; the message
 * says what would be lost. Call the function that it gives when the screen leaves by itself, after a save.
 */
export function useLeaveGuard(
  changed: boolean,
  message: string,
  { title, onStay }: LeaveQuestion = {},
): () => void {
  const navigation = useNavigation();
  const mayDrop = useDropQuestion();
  const lifted = useRef(false);

  // Who saves and stays is asked again about the next changes.
  useEffect(() => {
    if (!changed) lifted.current = false;
  }, [changed]);

  usePreventRemove(changed, async ({ data }) => {
    if (lifted.current || (await mayDrop(message, title))) navigation.dispatch(data.action);
    else onStay?.();
  });

  return () => {
    lifted.current = true;
  };
}
