import type { EvalCriterion, EvalSpec } from '../EvalForm';
import { levelOf, levelsOf } from './levels';
import { round1 } from './round1';

/** What the scores given so far come to. The total and its level count only when nothing is missing. */
export interface EvalScore {
  /** Out of 100. */
  total: number;
  level: string;
  /** Whole percent by the dimension's key. */
  dims: Record<string, number>;
  /** Points out of the dimension's weight. */
  got: Record<string, number>;
  scored: number;
  count: number;
  missing: EvalCriterion[];
}

const TOP = 5;

/**
 * Within a dimension every criterion is worth the same. The order of the steps is the server's, down to the last
 * digit: another one would give another tenth now and then.
 */
export function scoreOf(spec: EvalSpec, scores: Record<string, number>): EvalScore {
  const top = spec.scale?.[1] ?? TOP;
  const dims: EvalScore['dims'] = {};
  const got: EvalScore['got'] = {};
  const missing: EvalCriterion[] = [];
  let sum = 0;
  let count = 0;
  for (const { key, weight, criteria } of spec.dims) {
    const worth = weight / criteria.length;
    let points = 0;
    for (const criterion of criteria) {
      const score = scores[criterion.key];
      if (score) points += (score / top) * worth;
      else missing.push(criterion);
    }
    count += criteria.length;
    got[key] = round1(points);
    dims[key] = weight ? Math.round(round1((points / weight) * 10) * 10) : 0;
    sum += points;
  }
  const total = round1(sum);
  return {
    total,
    level: levelOf(levelsOf(spec), total),
    dims,
    got,
    scored: count - missing.length,
    count,
    missing,
  };
}
