import { readPoints } from '@/core/controls';
import { en, fa, round2 } from '@/core/format';

/** By component, as typed. */
export type WeightTexts = Readonly<Record<string, string>>;

/** What the inputs begin with: as many decimals as can be typed, or an untouched set would no longer make 100. */
export const weightTexts = (
  components: Readonly<Record<string, unknown>>,
  weights: Readonly<Record<string, number | null>>,
): WeightTexts =>
  Object.fromEntries(Object.keys(components).map((key) => [key, fa(round2(weights[key] ?? 0))]));

/** «وزن‌ها (پوشش ۳۰، ویزیت ۷۰)» */
export const weightsText = (
  components: Readonly<Record<string, { label: string }>>,
  texts: WeightTexts,
): string =>
  `وزن‌ها (${Object.entries(components)
    .map(([key, { label }]) => `${label} ${texts[key] ?? ''}`)
    .join('، ')})`;

/** More than two decimals would be lost at the next opening. */
export const typedWeight = (text: string): string => en(text).replace(/([.٫,]\d\d)\d+$/, '$1');

interface ReadWeights {
  weights: Record<string, number>;
  sum: number;
  /** Each is a share of 100, and together they make 100. */
  valid: boolean;
}

export function readWeights(texts: WeightTexts): ReadWeights {
  const read = Object.entries(texts).map(([key, text]) => [key, readPoints(text)] as const);
  const known = read.filter((one): one is readonly [string, number] => one[1] !== null);
  const sum = known.reduce((all, [, weight]) => all + weight, 0);
  const isEachRight = known.length === read.length && known.every(([, weight]) => weight <= 100);
  return {
    weights: Object.fromEntries(known),
    sum,
    // floating sums are off by far less than a hundredth
    valid: isEachRight && Math.abs(sum - 100) < 0.01 - 1e-9,
  };
}

/**
 * Whether the inputs hold what would be lost. Weights that the ranking already goes by are saved, even where the answer
 * to that never came.
 */
export const isUnsaved = (texts: WeightTexts, begun: WeightTexts, saved: WeightTexts): boolean =>
  [begun, saved].every((known) =>
    Object.keys(known).some((key) => readPoints(texts[key] ?? '') !== readPoints(known[key] ?? '')),
  );
