import { daysBetween, hm, jdate } from '@/core/format';

const NEAR: Record<number, string> = { [-1]: 'دیروز', 0: 'امروز', 1: 'فردا' };

/** A moment as it is said: "tomorrow at ten". */
export const untilText = (stamp: string, today: string): string =>
  `${NEAR[daysBetween(today, stamp)] ?? jdate(stamp, true)} ساعت ${hm(stamp)}`;

/** How long there is time to review so many analyses, without a full stop. */
export const reviewUntil = (n: number, closesAt: string, today: string): string =>
  n > 1
    ? `فرصت مرور اولین آنها تا ${untilText(closesAt, today)} است`
    : `تا ${untilText(closesAt, today)} فرصت مرور دارید`;

export const AFTER_WINDOW =
  'اگر تا آن زمان مرور نکنید، محصولات، پیام‌ها، اعتراض‌ها، واکنش‌ها و MI همان‌طور که تحلیل شده‌اند ثبت می‌شوند و پیگیری‌ها و درخواست‌های پیشنهادی کنار گذاشته می‌شوند.';
