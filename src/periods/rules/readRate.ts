import { en } from '@/core/format';

/** A typed number with at most one decimal mark of any kind; null when the text is none. */
export function readRate(text: string | null | undefined): number | null {
  const plain = en(text ?? '')
    .replace(/[٫/,،]/, '.')
    .trim();
  return /^-?(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : null;
}
