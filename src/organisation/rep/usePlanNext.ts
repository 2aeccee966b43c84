import { useState } from 'react';
import { api } from '@/core/client';
import { useToday } from '@/core/clock';
import { type DoneReply, useSafeRetry } from '@/core/done';
import { isoDay } from '@/core/format';
import { useConfirm } from '@/core/prompts';
import { readNewest, useAction } from '@/core/reads';
import { errorText } from '@/core/status';
import { useToast } from '@/core/toast';
import { type CalendarData, countLike, type PlanPayload } from '@/day/plans';
import { refOf } from '@/services/customers';
import { nextDay, planQuestion } from './nextDay';
import type { OverdueDoctor, RepPageData } from './RepPageData';

export interface PlanNext {
  /** The day into which the doctor was put from this page, while that isn't over. */
  dayOf: (doctor: OverdueDoctor) => string | undefined;
  isAdding: (doctor: OverdueDoctor) => boolean;
  ask: (doctor: OverdueDoctor) => Promise<void>;
}

type Plans = Pick<CalendarData, 'plans'>;

const dayOf = ({ date, rep }: PlanPayload) => ({ d: date, rep });

/** The rep may have planned the visit himself by now. */
async function addOnce(item: PlanPayload): Promise<DoneReply> {
  const { plans } = await readNewest<Plans>('/calendar', dayOf(item));
  if (countLike(plans, item) > 0) return { message: 'در برنامه آن روز هست؛ دوباره اضافه نشد.' };
  return api.post<DoneReply>('/plans', item);
}

/**
 * Puts doctors who are behind into the rep's plan. It belongs to the page: the rows come and go, and a second tap would
 * plan a doctor twice.
 */
export function usePlanNext(page: RepPageData | undefined): PlanNext {
  const toast = useToast();
  const confirm = useConfirm();
  const today = useToday();
  const [added, setAdded] = useState<Record<string, string>>({});

  // after a lost answer the rep's calendar tells whether the doctor is in it
  const post = useSafeRetry(addOnce, {
    where: 'تقویم مدرپ',
    path: '/calendar',
    query: dayOf,
    count: ({ plans }: Plans, item) => countLike(plans, item),
    // whoever is in the plan by then needs no second visit there, whoever planned the first
    latest: () => ({ plans: [] }),
  });
  const add = useAction(post, {
    onSuccess: (reply, { customer, date }) => {
      if (!reply) return;
      toast(reply.message);
      setAdded((now) => ({ ...now, [customer]: date }));
    },
    invalidate: ['/calendar', '/admin/calendar'],
    refreshWhenUnsure: true,
  });

  return {
    dayOf: ({ id }) => {
      const day = added[refOf('doctor', id)];
      return day && day >= today ? day : undefined;
    },
    isAdding: ({ id }) => add.pending.some(({ customer }) => customer === refOf('doctor', id)),
    ask: async (doctor) => {
      if (!page) return;
      const { r } = page;
      const next = nextDay(page, isoDay());
      const sure = await confirm(
        'افزودن به برنامه مدرپ',
        planQuestion(doctor.title, r.name, next),
        'افزودن به برنامه',
        'primary',
      );
      if (!sure) return;
      add.mutate(
        { date: next.day, kind: 'visit', customer: refOf('doctor', doctor.id), rep: String(r.id) },
        { onError: (error) => toast(errorText(error), 'red') },
      );
    },
  };
}
