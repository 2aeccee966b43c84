import { fa, num } from '@/core/format';
import type { BadgeProps } from '@/core/status';
import type { Period, PeriodPhase } from '@/periods/model';
import type { PeriodRow } from './PeriodsAdmin';

export const PHASE_FA: Record<PeriodPhase, BadgeProps> = {
  upcoming: { label: 'آینده', tone: 'blue' },
  current: { label: 'جاری', tone: 'green' },
  ended: { label: 'تمام‌شده' },
};

/** What waits for somebody comes first. */
export const COUNT_FA: readonly (readonly [status: string, label: string])[] = [
  ['submitted', 'منتظر تأیید'],
  ['returned', 'برگشتی'],
  ['draft', 'پیش‌نویس'],
  ['approved', 'تأییدشده'],
];

/** Until when reps choose freely; `left` counts the days to that day. */
export function deadlineText(day: string, left: number, isOpen: boolean, phase: PeriodPhase): string {
  if (isOpen)
    return `انتخاب پزشکان باز است تا ${day}${left > 0 ? ` (${fa(left)} روز مانده)` : ' (امروز آخرین روز)'}`;
  return phase === 'ended'
    ? `مهلت انتخاب پزشکان ${day} بود.`
    : `مهلت انتخاب پزشکان ${day} بود؛ انتخاب ارسال‌نشده با تأخیر ارسال می‌شود و تغییر انتخاب تأییدشده درخواستی است.`;
}

export const limitsLine = ({ min_doctors, max_doctors }: Period): string =>
  [
    min_doctors && `حداقل ${num(min_doctors)} پزشک`,
    max_doctors && `حداکثر ${num(max_doctors)} پزشک`,
    'تأیید طبق قاعده «انتخاب پزشکان دوره»',
  ]
    .filter(Boolean)
    .join(' · ');

/** What is expected of a choice that nobody has approved doesn't count, as its visits don't. */
export function overall({ reps, need, done }: Pick<PeriodRow, 'reps' | 'need' | 'done'>) {
  const inForce = reps.filter(({ in_force }) => in_force !== false);
  return {
    expected: inForce.reduce((sum, { expected }) => sum + (expected ?? 0), 0),
    share: need ? done / need : 0,
  };
}
