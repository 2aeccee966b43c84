import type { ReactNode } from 'react';
import type { ApiRead } from '@/core/reads';
import { Loading } from './Busy';
import { Empty } from './Empty';
import { ErrorView } from './ErrorView';

export interface QueryViewProps<Data> {
  q: ApiRead<Data>;
  children: (data: Data) => ReactNode;
  /** Without it, an empty list is drawn like any other. */
  empty?: (data: Data) => boolean;
}

/** The standard way to draw one read of the server. */
export function QueryView<Data>({ q, children, empty }: QueryViewProps<Data>) {
  if (q.isPending) return <Loading />;
  const failure = q.isError ? <ErrorView error={q.error} retry={q.refetch} /> : null;
  // Figures of one period never stand under the failure of another.
  if (q.data === undefined || (failure && q.isPrevious)) return failure;
  // When a refresh failed, the content stays in its place, with all that was typed into it.
  return (
    <>
      {failure}
      {q.data === null || empty?.(q.data) ? <Empty text="موردی نیست." /> : children(q.data)}
    </>
  );
}
