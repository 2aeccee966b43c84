import type { ReactNode } from 'react';
import { RefreshFailed } from '@/core/freshness';
import { type ApiRead, shownData } from '@/core/reads';
import { Loading } from './Busy';
import { Empty } from './Empty';
import { ErrorView } from './ErrorView';
import { Stale } from './Stale';

export interface QueryViewProps<Data> {
  q: ApiRead<Data>;
  children: (data: Data) => ReactNode;
  /** Without it, an empty list is drawn like any other. */
  empty?: (data: Data) => boolean;
  /** What the first answer is waited for. */
  loading?: string;
  /**
   * What chooses the query: a rep, a month, a filter. It stays in use above the content while the chosen one loads, and
   * after it failed. It is given the last answer, if there was any; for that the read needs `keepPrevious`.
   */
  controls?: (latest: Data | undefined) => ReactNode;
}

/** The standard way to draw one read of the server. */
export function QueryView<Data>({ q, children, empty, loading, controls }: QueryViewProps<Data>) {
  const data = shownData(q);
  const content = () => (data == null || empty?.(data) ? <Empty text="موردی نیست." /> : children(data));
  return (
    <>
      {controls?.(q.data)}
      {q.isPending && <Loading label={loading} />}
      {data === undefined && q.isError && <ErrorView error={q.error} retry={q.refetch} />}
      {data !== undefined && (controls ? <Stale on={q.isPrevious}>{content()}</Stale> : content())}
      {/* the content stays in its place, with all that was typed into it */}
      {data !== undefined && q.isError && <RefreshFailed />}
    </>
  );
}
