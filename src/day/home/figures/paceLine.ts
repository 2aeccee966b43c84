import { fa } from '@/core/format';
import type { RepHome } from '../RepHome';

const REACHED: Readonly<Record<string, string>> = { month: 'ماه', quarter: 'فصل' };

/** What the rest of the period asks for, or that nothing is left to do. */
export function paceLine({ period, k }: Pick<RepHome, 'period' | 'k'>): string {
  const { pace, left, key } = period;
  if (!pace || !k.target || k.target_basis === null) return '';
  if (!(pace.need > 0)) return `هدف ${REACHED[key] ?? 'دوره'} به دست آمد.`;
  return pace.per_day
    ? `برای رسیدن به هدف: روزی ${fa(pace.per_day)} ویزیت در ${fa(left)} روز کاری باقی‌مانده`
    : `${fa(pace.need)} ویزیت تا هدف`;
}
