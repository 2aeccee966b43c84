import type { Visit } from '@/review/VisitDetail';

type Unusual = Pick<Visit, 'late' | 'lat' | 'off_time'>;

/** What a rep gives a reason for, beside "the reason for …" of a visit. */
export function reasonFor({ late, lat, off_time }: Unusual): { badge: string; key: string } {
  if (late) return { badge: 'علت ثبت با تأخیر', key: 'علت تأخیر' };
  if (lat == null) return { badge: 'بدون موقعیت', key: 'علت نبود موقعیت' };
  if (off_time) return { badge: 'خارج از زمان تعیین‌شده', key: 'علت' };
  return { badge: 'مغایرت موقعیت', key: 'علت مغایرت' };
}
