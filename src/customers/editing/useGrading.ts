import { api, path } from '@/core/client';
import { type Action, useAction } from '@/core/reads';
import { useToast } from '@/core/toast';
import type { GradesBody } from '../CustomerLine';

interface Reply {
  message: string;
}

export type Grading = Action<Reply, GradesBody>;

/** Gives a doctor grades without a request: one line at a time. */
export function useGrading(cid: number): Grading {
  const toast = useToast();
  return useAction((body: GradesBody) => api.post<Reply>(path('customers', 'doctor', cid, 'grades'), body), {
    invalidate: ['/customers', '/rep/home', '/admin', '/calendar', '/period'],
    refreshWhenUnsure: true,
    onSuccess: ({ message }) => toast(message),
  });
}
