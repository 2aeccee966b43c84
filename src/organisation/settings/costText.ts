import { fa } from '@/core/format';

/** A cost in dollars, however small it is. */
export function costText(cost: number | null | undefined): string {
  const value = Number(cost ?? 0);
  if (value === 0) return fa(0);
  if (value >= 1) return fa(value.toFixed(2));
  if (value < 0.000001) return fa(value.toFixed(7));
  return fa(Number(value.toPrecision(4)));
}
