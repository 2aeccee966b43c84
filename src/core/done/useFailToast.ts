import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';

/**
 * Says why a change failed, as the `onError` of its `mutate`. When only the answer may be lost, it says that too: for
 * changes after which the page is read again, and shows what became of them.
 */
export function useFailToast(): (error: unknown, input: unknown, mayBeMade: boolean) => void {
  const toast = useToast();
  return (error, _, mayBeMade) => toast(errorText(error, mayBeMade), 'red');
}
