import { jdate, num } from '@/core/format';
import { limitsText, type PeriodSelection } from '@/periods/model';

type Answer = Pick<PeriodSelection, 'period' | 'counts' | 'capacity' | 'can_submit' | 'auto_ok' | 'late'>;

/** The capacity never keeps anybody from sending. */
export function canSend({ can_submit, period, counts }: Answer): boolean {
  const { below, above } = limitsText(period, counts.n);
  return can_submit && !below && !above;
}

/** What stands in the way of sending, or should be looked at first. */
export function sendHint({ period, counts: { n }, capacity }: Answer): string | null {
  const { below, above } = limitsText(period, n);
  if (!n) return 'هنوز پزشکی انتخاب نکرده‌اید.';
  if (below)
    return `دست‌کم ${num(period.min_doctors)} پزشک لازم است (${num(period.min_doctors - n)} پزشک دیگر).`;
  if (above) return `بیش از ${num(period.max_doctors)} پزشک انتخاب نمی‌شود.`;
  return capacity.over
    ? 'ویزیت‌های باقی‌مانده بیش از ظرفیت روز‌های مانده است؛ پیش از ارسال بازبینی کنید.'
    : null;
}

/** What happens when the selection is sent. `ahead`: the period hasn't begun. */
export function sendQuestion(d: Answer, ahead: boolean): string {
  const { period, counts, capacity, auto_ok: auto, late } = d;
  const start = jdate(period.start);
  const parts = [`${num(counts.n)} پزشک انتخاب‌شده در این دوره با ${num(counts.need)} ویزیت لازم`];
  if (auto)
    parts.push(
      ahead
        ? `چون در ظرفیت شماست، طبق قاعده همان لحظه ثبت و تأیید می‌شود و از آغاز دوره (${start}) لیست هدف شما می‌شود.`
        : 'چون در ظرفیت شماست، طبق قاعده همان لحظه ثبت و تأیید می‌شود و لیست هدف شما می‌شود.',
    );
  else parts.push('برای تأیید مدیر ارسال می‌شود؛ تا تصمیم مدیر تغییری ثبت نمی‌شود.');
  if (ahead && !auto)
    parts.push(`پس از تأیید، از آغاز دوره (${start}) لیست هدف شما می‌شود؛ تا آن روز لیست فعلی می‌ماند.`);
  if (late)
    parts.push(
      auto
        ? 'مهلت انتخاب گذشته است؛ انتخاب ثبت می‌شود، با تاریخ ثبتی پس از مهلت.'
        : 'مهلت انتخاب گذشته است و ارسال با تأخیر ثبت می‌شود.',
    );
  if (capacity.over)
    parts.push(
      `ویزیت‌های باقی‌مانده ${num(capacity.left - capacity.room)} ویزیت بیش از ظرفیت روز‌های مانده است.`,
    );
  return parts.join(' ');
}
