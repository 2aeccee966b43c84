import { en, num } from '@/core/format';
import type { AutoRule } from './AutoRule';

/** What was typed, without thousands separators; NaN for what is no whole number. Nothing counts as 0. */
export function typedNumber(text: string): number {
  const plain = en(text).replace(/[٬,\s]/g, '');
  return /^-?\d*$/.test(plain) ? Number(plain) : Number.NaN;
}

export const isChanged = (text: string, { value }: AutoRule) => typedNumber(text) !== Number(value ?? 0);

export function numberError(text: string, { lo, hi }: AutoRule): string | undefined {
  const number = typedNumber(text);
  if (!text.trim() || Number.isNaN(number)) return 'عدد صحیح بنویسید.';
  if (number < (lo ?? -Infinity) || number > (hi ?? Infinity)) return `بین ${num(lo)} و ${num(hi)}`;
  return undefined;
}
