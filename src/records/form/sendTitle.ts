import { activityKind, familyOfType } from '../definitions';
import { effectivePlan, isDone } from './moments';
import type { RecordFormHandle } from './types';

const DONE = 'ثبت انجام‌شده';
const PLAN = 'ثبت در برنامه';

/** What pressing the button will do with the form as it is now. */
export function sendTitle({
  type,
  form,
  today,
  who,
}: Pick<RecordFormHandle, 'type' | 'form' | 'today' | 'who'>): string {
  if (!type || !form) return 'ثبت';
  if (activityKind(type) === 'group') return 'ارسال برای تأیید مدیر';
  const family = familyOfType(type);
  if (family === 'request') return 'ثبت درخواست';
  if (family === 'activity') return effectivePlan(type, form, today) ? PLAN : DONE;
  return isDone(type, form, today, who) ? DONE : PLAN;
}
