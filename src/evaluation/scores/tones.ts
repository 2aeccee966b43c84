import type { ToneName } from '@/core/theme';
import { DEFAULT_LEVELS, levelAt, type ScoreLevel } from './levels';

/** From green for the highest level to red for the lowest; without a value there is nothing to judge. */
export function scoreTone(
  value: number | null | undefined,
  levels: readonly ScoreLevel[] = DEFAULT_LEVELS,
): ToneName {
  if (value == null) return 'neutral';
  const at = levelAt(levels, value);
  if (at === 0) return 'green';
  if (at === levels.length - 1) return 'red';
  return at === 1 && levels.length > 3 ? 'teal' : 'amber';
}

/** Of a percentage, whatever levels the form has. */
export const pctTone = (pct: number | null | undefined): ToneName => scoreTone(pct);
