import { jdate, num } from '@/core/format';
import type { BannerProps } from '@/core/status';
import type { PeriodSelection } from '@/periods/model';

type StateText = Pick<BannerProps, 'tone' | 'icon'> & { text: string };

type Answer = Pick<
  PeriodSelection,
  'period' | 'state' | 'editable' | 'late' | 'can_withdraw' | 'self_decided' | 'decider' | 'counts'
>;

/** Where a selection stands, in words for the rep. `ahead`: the period hasn't begun. */
export function stateText(d: Answer, ahead: boolean): StateText | null {
  const { state, period, editable } = d;
  const who = d.self_decided ? ' (توسط خود)' : d.decider ? ` (${d.decider.name})` : '';
  switch (state.status) {
    case 'returned': {
      const note = state.note ? `: «${state.note}»` : '.';
      const next = editable ? ' اصلاح کنید و دوباره ارسال کنید.' : '';
      return {
        tone: 'red',
        icon: 'undo-variant',
        text: `مدیر${who} انتخاب شما را برای اصلاح برگرداند${note}${next}`,
      };
    }
    case 'submitted': {
      const when = state.submitted_at ? ` در ${jdate(state.submitted_at)}` : '';
      const next = d.can_withdraw ? ' برای تغییر، آن را پس بگیرید و دوباره ارسال کنید.' : '';
      return {
        tone: 'amber',
        icon: 'timer-sand',
        text: `انتخاب شما${when} برای تأیید مدیر ارسال شد؛ تا تصمیم مدیر تغییری ثبت نمی‌شود.${next}`,
      };
    }
    case 'approved': {
      const from = ahead
        ? `از آغاز دوره (${jdate(period.start)}) لیست پزشکان هدف شما می‌شود؛ تا آن روز لیست فعلی می‌ماند.`
        : 'لیست پزشکان هدف شما است.';
      const { pending } = d.counts;
      const waiting = pending ? ` ${num(pending)} درخواست تغییر منتظر تأیید مدیر است.` : '';
      return {
        tone: 'green',
        icon: 'check-decagram-outline',
        text: `انتخاب شما تأیید شد${who} و ${from}${waiting}`,
      };
    }
  }
  if (!editable)
    return {
      tone: 'amber',
      icon: 'alert-outline',
      text: 'این دوره تمام شده و انتخاب شما ارسال نشده است؛ با مدیر هماهنگ کنید.',
    };
  return d.late
    ? null // said by a banner of its own
    : {
        tone: 'blue',
        icon: 'gesture-tap',
        text: `پزشکان این دوره را از «پیشنهاد‌ها» یا با جستجو انتخاب کنید و تا ${jdate(period.select_end)} برای تأیید مدیر بفرستید. تا پیش از ارسال، افزودن و حذف آزاد است.`,
      };
}
