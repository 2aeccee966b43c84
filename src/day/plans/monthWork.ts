import { isOutdated, leavesOpen, sessionNumber } from '@/core/client';
import { shared, useShared } from '@/core/shared';

/** Filling a month, sending it, and the manager's word on it. */
export type MonthWork = 'fill' | 'send' | 'decide';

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

/** What is being done to a month, until an answer of the server shows what became of it. */
export function useMonthWork(
  rep: string | null,
  month: string | undefined,
  answeredAt = 0,
): MonthWork | undefined {
  const last = useShared(running)[nameOf(rep, month ?? '')];
  return last && last.until > answeredAt ? last.work : undefined;
}
