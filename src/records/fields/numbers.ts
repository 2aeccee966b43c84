import { en, num } from '@/core/format';

/** What was typed as a number: `undefined` when nothing was, `null` when it is none. */
export function readNumber(input: unknown): number | null | undefined {
  if (typeof input === 'number') return Number.isFinite(input) ? input : null;
  if (typeof input !== 'string' || !input.trim()) return undefined;
  const plain = en(input)
    .replace(/[٬,\s]/g, '')
    .replace(/٫/g, '.');
  return /^[+-]?\d+(\.\d+)?$/.test(plain) ? Number(plain) : null;
}

/** What an amount looks like while it is typed: whole tomans in groups, whatever was written or pasted. */
export function tomanText(typed: string): string {
  const digits = en(typed).replace(/\D/g, '');
  return digits && num(Number(digits));
}
