import { fa } from '@/core/format';
import { levelsOf } from '@/review/scores';
import type { EvalSpec } from '../types';

/** The levels in words, the highest first. */
export const levelTexts = (spec: EvalSpec): string[] =>
  levelsOf(spec).map(([floor, label]) => (floor > 0 ? `${fa(floor)}+ ${label}` : label));
