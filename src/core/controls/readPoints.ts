import { en } from '@/core/format';

/** A typed share of 100 points, with at most one decimal mark of any kind; null when the text is no such number. */
export function readPoints(text: string): number | null {
  const plain = en(text.trim()).replace(/[٫,]/g, '.');
  return /^(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : null;
}
