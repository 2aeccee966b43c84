import { ApiError } from '@/core/client';
import { hm } from '@/core/format';
import { rows } from '@/core/reads';
import type { CalendarData } from '../CalendarData';
import type { PlanEntry } from '../PlanEntry';
import type { BulkPayload, PlanPayload } from './PlanPayload';

/*
 * What colleagues have done to a plan since its screen was drawn, and what that means for a change of it.
 */

/** What a day holds. */
export type DayPlans = Pick<CalendarData, 'day' | 'plans'>;

const AGAIN = 'چیزی تغییر نکرد؛ اگر باز هم می‌خواهید، دوباره ثبت کنید.';

/** An item as it stands on its day by now. */
export function standing({ id, label }: PlanEntry, now: DayPlans): PlanEntry {
  const item = rows(now.plans).find((one) => String(one.id) === String(id));
  if (item) return item;
  throw new ApiError(
    409,
    `«${label}» دیگر در برنامه این روز نیست: در این میان به روز دیگری رفته یا برداشته شده است. چیزی تغییر نکرد.`,
  );
}

type Timed = Pick<PlanEntry, 'label' | 'time'>;

const timeOf = ({ time }: Timed) => time || '';

const otherTime = (now: Timed) => {
  const what = now.time ? `${hm(now.time)} شده` : 'برداشته شده';
  return new ApiError(409, `ساعت قرار «${now.label}» در این میان ${what} است. ${AGAIN}`);
};

const isCancelled = ({ state }: Pick<PlanEntry, 'state'>) => state === 'cancelled';

/** Who takes an item out of the plan, or puts it back: what he hears when somebody else was first. */
export function alreadySwitched(drawn: PlanEntry, now: PlanEntry): string | undefined {
  // the server switches between the two: a second "cancel" would put the item back
  if (isCancelled(drawn) !== isCancelled(now))
    return isCancelled(now) ? 'پیش از این لغو شده بود.' : 'پیش از این به برنامه برگشته بود.';
  if (timeOf(drawn) !== timeOf(now)) throw otherTime(now);
  return undefined;
}

/** The time that goes out with a move. One that the user hasn't chosen stays as it is by now. */
export function timeToSend(chosen: string | undefined, drawn: Timed, now: Timed): string | null {
  if (chosen === undefined) return now.time || null;
  if (timeOf(drawn) !== timeOf(now) && chosen !== timeOf(now)) throw otherTime(now);
  return chosen;
}

type Accompanied = Pick<PlanEntry, 'kind' | 'companion_id'>;

const withWhom = ({ kind, companion_id }: Accompanied) => `${kind} ${companion_id ?? ''}`;

/** Fails when somebody else has turned a visit into another kind, or named another companion. */
export function judgeKind(mine: Accompanied, drawn: PlanEntry, now: PlanEntry): void {
  if (withWhom(drawn) === withWhom(now) || withWhom(mine) === withWhom(now)) return;
  const what = now.kind === 'double' ? `دابل ویزیت با ${now.companion?.name || 'همراه دیگری'}` : 'ویزیت';
  throw new ApiError(409, `«${now.label}» در این میان «${what}» شده است. ${AGAIN}`);
}

/** Whether a colleague has put a customer into the day meanwhile: a second one would stand there twice. */
export function hasCome(
  customer: PlanPayload['customer'] | BulkPayload['customers'][number],
  drawn: DayPlans['plans'],
  now: DayPlans['plans'],
): boolean {
  const count = (plans: DayPlans['plans']) =>
    rows(plans).filter((one) => !isCancelled(one) && `${one.ctype}:${one.cid}` === customer).length;
  return customer !== '' && count(now) > count(drawn);
}
