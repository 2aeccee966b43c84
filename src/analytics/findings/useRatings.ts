import { useRef, useState } from 'react';
import { api } from '@/core/client';
import { useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { BiInsight } from '../context';

/** An id alone is of one answer: after a refresh it may stand for another finding. */
const nameOf = ({ id, kind }: BiInsight) => `${kind} ${id}`;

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
  const rated = useRef(new Set<string>());
  const rate = (finding: BiInsight, useful: boolean) => {
    const name = nameOf(finding);
    if (rated.current.has(name)) return;
    rated.current.add(name);
    setGiven((all) => ({ ...all, [name]: useful }));
    send.mutate(
      { finding, useful },
      {
        onError: (error) => {
          rated.current.delete(name);
          setGiven((all) => ({ ...all, [name]: undefined }));
          toast(errorText(error), 'red');
        },
      },
    );
  };
  return { ratingOf: (finding: BiInsight) => given[nameOf(finding)], rate };
}
