import { useRef, useState } from 'react';
import { api } from '@/core/client';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { BiInsight, Id } from '../context';

/** What the user thinks of the findings. Each rating shows at once, and goes again when it can't be sent. */
export function useRatings() {
  const toast = useToast();
  const [given, setGiven] = useState<Readonly<Record<string, boolean | undefined>>>({});
  const send = useAction(
    ({ finding: { kind }, useful }: { finding: BiInsight; useful: boolean }) =>
      api.post<{ message: string }>('/bi/feedback', { kind, useful }),
    { onSuccess: ({ message }) => toast(message) },
  );
  // both thumbs can be hit before either has gone
  const rated = useRef(new Set<Id>());
  const rate = (finding: BiInsight, useful: boolean) => {
    if (rated.current.has(finding.id)) return;
    rated.current.add(finding.id);
    setGiven((all) => ({ ...all, [finding.id]: useful }));
    send.mutate(
      { finding, useful },
      {
        onError: (error) => {
          rated.current.delete(finding.id);
          setGiven((all) => ({ ...all, [finding.id]: undefined }));
          toast(errorText(error), 'red');
        },
      },
    );
  };
  return { given, rate };
}
