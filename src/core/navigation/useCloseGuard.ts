import { useDropQuestion } from './useDropQuestion';

/**
 * The leave guard of a form in a sheet: gives what the sheet's `onClose` takes. After a save, call `close` itself.
 * `saving`: the changes are on their way, and the question says so.
 */
export function useCloseGuard(
  changed: boolean,
  message: string,
  close: () => void,
  saving = false,
): () => void {
  const mayDrop = useDropQuestion(saving);
  return () => {
    if (changed) void mayDrop(message).then((drop) => drop && close());
    else close();
  };
}
