import { type ApiRead, shownData } from '@/core/reads';
import { type Staying, useStaying } from './useStaying';

/**
 * The read of a page on which something is typed: what the server takes away meanwhile is still drawn, as `closed` leaves
 * it, until that text is gone.
 */
export function useStayingRead<Data>(
  read: ApiRead<Data>,
  closed: (last: Data) => Data,
): [ApiRead<Data>, Staying<Data>['onTyped']] {
  const { subject, isGone, onTyped } = useStaying(shownData(read));
  if (!isGone || subject === undefined) return [read, onTyped];
  return [{ ...read, data: closed(subject), error: null, isError: false }, onTyped];
}
