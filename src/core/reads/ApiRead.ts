import type { ApiError } from '@/core/client';

/** What a screen knows of one read of the server. */
export interface ApiRead<Data> {
  data: Data | undefined;
  /** When `data` came, in ms: an answer of yesterday shows no plan of today. */
  answeredAt: number | undefined;
  /** The last attempt failed; an earlier answer stays in `data`. */
  isError: boolean;
  error: ApiError | null;
  /** There is nothing to show yet, and no failure. A read that is switched off stays like this. */
  isPending: boolean;
  isFetching: boolean;
  /** What is on screen is being read again: for the sign of a pulled-down page. */
  isRefetching: boolean;
  /** `data` is the answer to the query before, kept until the new one comes. */
  isPrevious: boolean;
  /** Reads again; never rejects. */
  refetch: () => Promise<void>;
  /** Reads again if the answer is no longer new. */
  refetchStale: () => Promise<void>;
}
