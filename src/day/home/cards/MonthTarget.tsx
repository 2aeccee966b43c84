import { num } from '@/core/format';
import { T } from '@/core/text';
import type { MonthGoal } from '../RepHome';

/** The visits that this month should have; nothing where nobody asks for any. */
export function MonthTarget({ t: { basis, basis_fa, value, done, other } }: { t: MonthGoal }) {
  if (!basis || !value) return null;
  const counted = `هدف ویزیت این ماه: ${num(done)} از ${num(value)}`;
  const more = basis !== 'capacity' && other ? `؛ ${num(other)} ویزیت دیگر` : '';
  return <T v="small" muted>{`${counted}${basis_fa ? ` (${basis_fa})` : ''}${more}`}</T>;
}
