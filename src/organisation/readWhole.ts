import { en } from '@/core/format';

/** A typed whole number of up to six digits, from whatever keyboard; null when the text is none. */
export function readWhole(text: string): number | null {
  const plain = en(text).trim();
  return /^\d{1,6}$/.test(plain) ? Number(plain) : null;
}
