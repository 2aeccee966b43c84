import { num, pct } from '@/core/format';
import { figure } from '@/core/reads';
import type { SuggestionCounts } from './SuggestionReport';

/** A percentage of fewer cases says more than is known. */
export const ENOUGH = 5;

export const isFew = (count: number): boolean => count > 0 && count < ENOUGH;

/** A part of some cases, as it may be told. */
interface Rate {
  text: string;
  /** None where there are too few cases, or nothing to measure. */
  share?: number;
}

export const NONE = '—';

function rateOf(part: number, all: number): Rate {
  if (isFew(all)) return { text: `${num(part)} از ${num(all)}` };
  const share = part / (all || 1);
  return { text: pct(share), share };
}

/** Missing counts are 0. */
export const wholeCounts = (of: Partial<SuggestionCounts> | null | undefined): SuggestionCounts => ({
  shown: figure(of?.shown) ?? 0,
  rated: figure(of?.rated) ?? 0,
  useful: figure(of?.useful) ?? 0,
  followed: figure(of?.followed) ?? 0,
});

/** How many of those shown were rated and followed, and how many of those rated were useful. */
export const ratesOf = ({ shown, rated, useful, followed }: SuggestionCounts) => ({
  rated: rateOf(rated, shown),
  useful: rated === 0 ? { text: NONE } : rateOf(useful, rated),
  followed: rateOf(followed, shown),
});

/** A rep's row as it is read out. */
export function spokenRow(name: string, counts: SuggestionCounts): string {
  const { useful, followed } = ratesOf(counts);
  const usefulText = counts.rated === 0 ? 'بدون ارزیابی' : useful.text;
  return `${name}: ${num(counts.shown)} پیشنهاد، مفید ${usefulText}، اجرا ${followed.text}`;
}
