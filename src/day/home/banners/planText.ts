import { addDays, jdate } from '@/core/format';
import type { PlanTodo } from '../RepHome';

/** What has become of a plan that waits for the rep. */
export function planText({ status, name, note, late, cycle }: PlanTodo): string {
  const label = cycle?.label || name;
  if (status === 'rejected') return `مدیر برنامه ${label} را برای اصلاح برگرداند${note ? `: ${note}` : '.'} `;
  const notSent = `برنامه ${label} هنوز برای تأیید مدیر ارسال نشده است`;
  if (cycle && late) return `${notSent}؛ آغاز شده و با تأخیر ثبت می‌شود. `;
  return cycle?.first ? `${notSent}؛ تا ${jdate(addDays(cycle.first, -1))} به‌موقع است. ` : `${notSent}. `;
}
