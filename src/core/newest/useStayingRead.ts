import { type ApiRead, shownData } from '@/core/reads';
import { type TellTyped, useStaying } from './useStaying';

/**
 * The read of a page on which something is typed: what the server takes away meanwhile is still drawn, as `closed` leaves
 * it, until that text is gone. `isOver`: the page stands for the sake of the text alone.
 */
export function useStayingRead<Data>(
  read: ApiRead<Data>,
  closed: (last: Data) => Data,
): [staying: ApiRead<Data>, onTyped: TellTyped, isOver: boolean] {
  const { subject, isGone, onTyped } = useStaying(shownData(read));
  if (!isGone || subject === undefined) return [read, onTyped, false];
  return [{ ...read, data: closed(subject), error: null, isError: false }, onTyped, true];
}
