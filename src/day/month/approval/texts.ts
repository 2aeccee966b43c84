import { addDays, jdate, num } from '@/core/format';
import type { MonthBlock } from '@/day/CalendarData';
import { planNoun } from '@/day/plans';
import { wholeSummary } from '../wholeSummary';

/** Where the company plans by cycles: whether a plan that is sent now comes in time. Stands behind other texts. */
export function latenessNote(month: MonthBlock): string {
  const { cycle, late_if_sent } = month;
  if (!cycle) return '';
  return late_if_sent
    ? ` این ${planNoun(month)} آغاز شده است؛ برنامه پذیرفته می‌شود و «با تأخیر» ثبت می‌شود.`
    : ` تا ${jdate(addDays(cycle.first, -1))} ارسال به‌موقع است.`;
}

function approvedBy({ plan, self_decided, decider }: MonthBlock): string {
  if (plan.decided_by === 'auto') return 'تأیید طبق قاعده خودکار';
  return self_decided ? 'تأیید توسط خود' : `تأیید ${decider?.name || 'مدیر'}`;
}

/** Where the plan stands between the rep and the manager. */
export function standText(month: MonthBlock, isRep: boolean): string {
  const { plan } = month;
  switch (plan?.status) {
    case 'approved':
      return [approvedBy(month), jdate(plan.decided_at)].filter(Boolean).join(' | ');
    case 'submitted':
      return `ارسال در ${jdate(plan.submitted_at)}؛ ${isRep ? 'نتیجه همین‌جا دیده می‌شود.' : 'منتظر تصمیم شما.'}`;
    case 'rejected':
      return 'مدیر برنامه را برای اصلاح برگرداند؛ پس از اصلاح دوباره بفرستید.';
    default:
      return isRep
        ? `پس از پر کردن و بازبینی، برنامه را بفرستید؛ طبق قواعد شرکت خودکار تأیید می‌شود یا منتظر تأیید مدیر می‌ماند.${latenessNote(month)}`
        : `مدرپ هنوز برنامه این ${planNoun(month)} را نفرستاده است.`;
  }
}

/** Asked before a plan is sent. */
export function sendText(month: MonthBlock): string {
  const noun = planNoun(month);
  return month.plan.status === 'approved'
    ? `برنامه تأییدشده این ${noun} دوباره منتظر تصمیم مدیر می‌شود و به مدیر اعلان می‌رود.`
    : `برنامه این ${noun} با ${num(wholeSummary(month).visits)} ویزیت فرستاده می‌شود. اگر قواعد شرکت اجازه دهند و همه بررسی‌ها را بگذراند، خودکار تأیید می‌شود؛ وگرنه منتظر تأیید مدیر می‌ماند.${latenessNote(month)}`;
}
