/*
 * Turns the scores of an evaluation into a total, a level and a percentage per dimension. Each
 * dimension shares its weight equally among its criteria.
 */
import type { EvalSpec } from '@/review/eval-forms/types';

export interface Scored {
  total: number;
  level: string;
  /** Percent by the dimension's key. */
  dims: Record<string, number>;
  missing: number;
}

/** To one decimal by the exact stored value; an exact half goes to the even tenth. */
export function round1(value: number): number {
  // Only quarters such as 0.25 and 0.75 are exact halves of a tenth in binary: they become 0.2 and
  // 0.8.
  const half = Number.isInteger(value * 4) && !Number.isInteger(value * 2);
  const tenths = Math.floor(value * 10);
  return half ? (tenths + (tenths % 2)) / 10 : Number(value.toFixed(1));
}

export function score({ dims, scale, levels }: EvalSpec, scores: Record<string, number>): Scored {
  const top = scale?.[1] ?? 5;
  const points = dims.map(({ key, weight, criteria }) => ({
    key,
    weight,
    got: criteria.reduce((sum, one) => sum + ((scores[one.key] ?? 0) / top) * (weight / criteria.length), 0),
  }));
  // Rounded before the level is chosen: 84.96 becomes 85 and reaches a floor of 85. Levels must
  // come highest first.
  const total = round1(points.reduce((sum, { got }) => sum + got, 0));
  return {
    total,
    level: levels?.find(([floor]) => floor <= total)?.[1] ?? '',
    dims: Object.fromEntries(
      points.map(({ key, weight, got }) => [key, weight ? Math.round(round1((got / weight) * 10) * 10) : 0]),
    ),
    missing: dims.flatMap(({ criteria }) => criteria).filter(({ key }) => !scores[key]).length,
  };
}
