import { useDropQuestion } from './useDropQuestion';

/**
 * The leave guard of a form in a sheet: gives what the sheet's `onClose` takes. After a save, call `close` itself.
 */
export function useCloseGuard(changed: boolean, message: string, close: () => void): () => void {
  const mayDrop = useDropQuestion();
  return () => {
    if (changed) void mayDrop(message).then((drop) => drop && close());
    else close();
  };
}
