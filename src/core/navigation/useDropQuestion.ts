import { useRef } from 'react';
import { useConfirm } from '@/core/prompts';

/** Asks whether unsaved changes may go. A second way out, while the question is open, stays closed. */
export function useDropQuestion(): (message: string, title?: string) => Promise<boolean> {
  const confirm = useConfirm();
  const asking = useRef(false);
  return async (message, title = 'کنار گذاشتن تغییرات') => {
    if (asking.current) return false;
    asking.current = true;
    const drop = await confirm(title, message, 'کنار گذاشتن');
    asking.current = false;
    return drop;
  };
}
