import { isOutdated, leavesOpen, sessionNumber } from '@/core/client';
import type { ApiRead } from '@/core/reads';
import { shared, useShared } from '@/core/shared';

/** Filling a month, sending it, the manager's word on it, and a change of single items. */
export type MonthWork = 'fill' | 'send' | 'decide' | 'items';

/** When the last of them ended, in ms; while it runs, that lies ahead. */
interface Running {
  work: MonthWork;
  until: number;
}

const running = shared<Readonly<Record<string, Running>>>({});

/** `rep` is null for one's own month. */
const nameOf = (rep: string | null, month: string) => `${sessionNumber()} ${rep ?? ''} ${month}`;

/**
 * Runs a change of a whole month. It is known outside of its page: whoever leaves that and comes back would else send a
 * month that is half filled.
 */
export async function workOnMonth<Reply>(
  work: MonthWork,
  rep: string | null,
  month: string,
  change: () => Promise<Reply>,
): Promise<Reply> {
  const name = nameOf(rep, month);
  const set = (until: number) => running.set({ ...running.now(), [name]: { work, until } });
  set(Number.POSITIVE_INFINITY);
  try {
    const reply = await change();
    set(Date.now());
    return reply;
  } catch (error) {
    set(leavesOpen(error) || isOutdated(error) ? Date.now() : 0);
    throw error;
  }
}

/** Stands for each month of a rep: an item may have gone from one to another. */
const ANY = '';

/** An item was changed, on whatever page: until a month shows that, nobody can mean what he reads there. */
export const itemsChanged = (rep: string | null): void =>
  running.set({ ...running.now(), [nameOf(rep, ANY)]: { work: 'items', until: Date.now() } });

/** What is being done to a month, until an answer of the server shows what became of it. */
export function useMonthWork(
  rep: string | null,
  month: string | undefined,
  { answeredAt = 0, isFetching }: Pick<ApiRead<unknown>, 'answeredAt' | 'isFetching'>,
): MonthWork | undefined {
  const all = useShared(running);
  // what ended in the future did so before the phone's clock was put back
  const isOver = ({ until }: Running) => Number.isFinite(until) && until > Date.now();
  const last = [month ?? ANY, ANY]
    .map((one) => all[nameOf(rep, one)])
    .find((one) => one && one.until > answeredAt && !isOver(one));
  // when the page can't be read again, the look before a decision says so
  return last?.work === 'items' && !isFetching ? undefined : last?.work;
}
