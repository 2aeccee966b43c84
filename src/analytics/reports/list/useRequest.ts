import { useState } from 'react';
import { api } from '@/core/client';
import { useSafeRetry } from '@/core/done';
import { openPage } from '@/core/navigation';
import { rows, useAction, useInView } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import type { AiReportList } from '../AiReport';

interface Request {
  text: string;
  setText: (text: string) => void;
  /** Also until the list shows what became of it: each report costs one of the day's few. */
  isSending: boolean;
  failure: string | undefined;
  send: () => void;
}

const PATH = '/admin/ai-reports';

async function post(request: string): Promise<{ message: string; id?: number }> {
  const { id } = await api.post<{ id: number }>(PATH, { request });
  return { id, message: '' };
}

/** The wish for a report, from the first letter to the page of what is made of it. */
export function useRequest(): Request {
  const toast = useToast();
  const inView = useInView();
  const [text, setText] = useState('');
  const safely = useSafeRetry(post, {
    where: 'فهرست گزارش‌ها',
    path: PATH,
    count: ({ reports }: AiReportList, request) =>
      rows(reports).filter((report) => report.request === request).length,
  });
  const ask = useAction(safely, {
    invalidate: [PATH],
    untilRead: true,
    onSuccess: (reply, request) => {
      if (!reply) return;
      // what was typed meanwhile is another wish
      setText((now) => (now.trim() === request ? '' : now));
      if (!('id' in reply)) toast(reply.message);
      else if (inView()) openPage(`/admin/ai-report/${reply.id}`);
    },
  });
  return {
    text,
    setText,
    isSending: ask.isPending,
    failure: ask.isError ? errorText(ask.error) : undefined,
    send: () => ask.mutate(text.trim(), { onError: (error) => toast(errorText(error), 'red') }),
  };
}
