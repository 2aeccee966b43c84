import { fa, jdate } from '@/core/format';
import type { PlanEntry } from '../PlanEntry';
import { isVisit } from './offers';

const LOCK_CHANGE: Readonly<Record<number, string>> = {
  1: 'افزوده پس از قفل هفته',
  2: 'تغییر پس از قفل هفته',
};

/** How an item departs from the plan that was approved, and from the week as it was locked. */
function deviations(item: PlanEntry, monthStatus: string | null | undefined): string[] {
  const { date, kind, baseline_date, baseline_kind, lock_change } = item;
  const notes: (string | false | undefined)[] = [];
  if (monthStatus === 'approved' && isVisit(item)) {
    if (!baseline_date) notes.push('افزوده پس از تأیید برنامه');
    else if (baseline_date !== date) notes.push(`جابه‌جا از ${jdate(baseline_date)}`);
    if (baseline_kind && baseline_kind !== kind)
      notes.push(kind === 'double' ? 'تبدیل به دابل ویزیت پس از تأیید' : 'تبدیل به ویزیت پس از تأیید');
  }
  if (lock_change) notes.push(LOCK_CHANGE[lock_change]);
  return notes.filter((note) => !!note) as string[];
}

const isOther = (one: string | number | null | undefined, two: string | number | null | undefined) =>
  one != null && String(one) !== String(two);

interface ItemNotes {
  /** The one line that always shows; none when there is nothing to tell. */
  summary: string | undefined;
  /** Something was changed, or somebody else did it. */
  isNotable: boolean;
  /** What stands behind the line. */
  lines: string[];
}

/** What there is to tell of an item besides its own line. */
export function notesOf(item: PlanEntry, monthStatus: string | null | undefined): ItemNotes {
  const { time, time_set_by, rep_id, created_by, source, change_reason, note, customer } = item;
  const [first, ...others] = deviations(item, monthStatus);
  const isByManager = isOther(created_by, rep_id) && source !== 'auto';
  const lines = [
    ...others,
    time &&
      isOther(time_set_by, rep_id) &&
      'ساعت قرار را مدیر گذاشته است؛ جابه‌جایی یا لغو آن به مدیر اطلاع داده می‌شود.',
    change_reason && `علت تغییر: ${change_reason}`,
    isByManager && 'ثبت توسط مدیر',
    note && `یادداشت: ${note}`,
    fa(customer?.address),
  ].filter((line) => !!line) as string[];
  const isChanged = !!change_reason || isByManager;
  return {
    summary: first ?? (isChanged ? 'تغییر یافته' : lines.length > 0 ? 'جزئیات' : undefined),
    isNotable: first !== undefined || isChanged,
    lines,
  };
}
