import { api } from '@/core/client';
import type { DoneReply } from '@/core/done';
import { asSeen } from '@/core/newest';
import { type Action, type ActionOptions, useAction } from '@/core/reads';
import type { Decision } from '@/records/decisions';
import type { CalendarData } from '../CalendarData';
import { monthSeen } from './monthSeen';
import { workOnMonth } from './monthWork';
import type { useReasons } from './useReasons';

/** Visits a day, as an automatic plan is asked for them. */
export const PER_DAY = 8;

type Change<Input> = Action<DoneReply | null, Input>;

/** What can be done to a whole month. */
export interface MonthOps {
  /** By the key of the month, or of the shorter cycle. */
  autoMonth: Change<string>;
  submitMonth: Change<string>;
  /** Returning a plan asks for a note first. */
  decideMonth: Change<{ id: number; ok: boolean }>;
}

export type ShownMonth = Pick<CalendarData, 'day'> & Partial<Pick<CalendarData, 'month' | 'stats'>>;

interface MonthOptions {
  rep: string | null;
  shown: ShownMonth | undefined;
  reasons: ReturnType<typeof useReasons>;
  options: ActionOptions<DoneReply | null, unknown>;
}

export function useMonthOps({ rep, shown, reasons, options }: MonthOptions): MonthOps {
  const post = (address: string, body: object) => api.post<DoneReply>(address, body);
  /** Who sends a month or decides about it means the one that he has before him. */
  const judgeSeen = async () => {
    if (shown)
      await asSeen<ShownMonth>({
        path: '/calendar',
        query: { d: shown.day, rep },
        seen: shown,
        part: monthSeen,
      });
  };

  const autoMonth = useAction(
    (month: string): Promise<DoneReply | null> =>
      workOnMonth('fill', rep, month, () =>
        post('/plans/month/auto', { month, per_day: PER_DAY, ...(rep !== null && { rep }) }),
      ),
    options,
  );
  const submitMonth = useAction(
    (month: string): Promise<DoneReply | null> =>
      workOnMonth('send', rep, month, async () => {
        await judgeSeen();
        return post('/plans/month/submit', { month });
      }),
    options,
  );
  const decideMonth = useAction(async ({ id, ok }: { id: number; ok: boolean }) => {
    const of = `month ${id}`;
    const ask = reasons.askFor(of);
    const note = ok ? '' : await ask('برگشت برنامه برای اصلاح', 'توضیح برای مدرپ: چه چیزی اصلاح شود؟');
    if (note == null) return null;
    return reasons.send(of, note, () =>
      workOnMonth('decide', rep, shown?.month?.key ?? '', async () => {
        await judgeSeen();
        return post('/admin/decide', { kind: 'month', id, ok, note } satisfies Decision);
      }),
    );
  }, options);
  return { autoMonth, submitMonth, decideMonth };
}
