import { fa, num } from '@/core/format';

const UNITS = [
  { from: 1e12, unit: 1e12, word: 'هزار میلیارد' },
  { from: 1e9, unit: 1e9, word: 'میلیارد' },
  { from: 1e6, unit: 1e6, word: 'میلیون' },
  { from: 1e4, unit: 1e3, word: 'هزار' },
];

/** A large amount as a short text. The unit is chosen before rounding, so 999,999 is "۱۰۰۰ هزار". */
export function compact(value: number | null | undefined): string {
  const amount = value ?? 0;
  const fit = UNITS.find(({ from }) => Math.abs(amount) >= from);
  if (!fit) return num(amount);
  const count = amount / fit.unit;
  const rounded = Math.abs(count) < 100 ? Math.round(count * 10) / 10 : Math.round(count);
  return `${fa(rounded)} ${fit.word}`;
}
