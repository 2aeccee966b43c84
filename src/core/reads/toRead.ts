import type { QueryKey, QueryState, UseQueryResult } from '@tanstack/react-query';
import type { ApiError } from '@/core/client';
import type { ApiRead } from './ApiRead';
import { cache } from './cache';
import { isStaleNow } from './isStaleNow';

/** Stands for the path of a read that has none. */
export const OFF = '@off';

/** Getters, because a component is drawn again only for what it has looked at. */
export const toRead = <Data>(
  key: QueryKey,
  result: UseQueryResult<Data, ApiError>,
  previous: Pick<QueryState<Data>, 'data' | 'dataUpdatedAt'> | undefined,
): ApiRead<Data> => ({
  get data() {
    return result.data === undefined ? previous?.data : result.data;
  },
  get answeredAt() {
    const shown = result.data === undefined ? previous : result;
    return shown?.dataUpdatedAt || undefined;
  },
  get isError() {
    return result.isError;
  },
  get error() {
    return result.error;
  },
  get isPending() {
    return result.isPending && previous === undefined;
  },
  get isFetching() {
    return result.isFetching;
  },
  get isRefetching() {
    return result.isRefetching;
  },
  get isPrevious() {
    return previous !== undefined && result.data === undefined;
  },
  refetch: async () => {
    if (key[0] !== OFF) await result.refetch();
  },
  refetchStale: () =>
    cache.refetchQueries({ queryKey: key, exact: true, predicate: isStaleNow }, { cancelRefetch: false }),
});
