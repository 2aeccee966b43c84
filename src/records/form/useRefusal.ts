import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { findingOf } from './findingOf';
import type { FieldInputs } from './useFieldInputs';

/** Shows a refusal in the form that it is about, or by itself where that was closed or has no place for it. */
export function useRefusal({ isOpen, setServer }: Pick<FieldInputs, 'isOpen' | 'setServer'>, only?: string) {
  const toast = useToast();
  return (error: unknown, _: unknown, mayBeMade: boolean) => {
    const finding = findingOf(error, only);
    if (finding && isOpen()) setServer(finding);
    else toast(errorText(error, mayBeMade), 'red');
  };
}
