import { en } from '@/core/format';

/** A typed share of 100 points, with at most one decimal mark of any kind; null when the text is no such number. */
export function readPoints(text: string): number | null {
  const plain = en(text.trim()).replace(/[٫,]/g, '.');
  return /^(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : null;
}

export const isShare = (points: number | null): points is number =>
  points !== null && points > 0 && points <= 100;

/** Halves go up. */
export const round2 = (value: number): number => Math.round(value * 100) / 100;
