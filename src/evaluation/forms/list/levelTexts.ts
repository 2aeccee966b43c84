import { fa } from '@/core/format';
import type { EvalSpec } from '@/evaluation/EvalForm';
import { levelsOf } from '@/evaluation/scores';

/** The levels in words, the highest first. */
export const levelTexts = (spec: EvalSpec): string[] =>
  levelsOf(spec).map(([floor, label]) => (floor > 0 ? `${fa(floor)}+ ${label}` : label));
