import type { EvalSpec } from '../EvalForm';

/** A performance level begins at its floor, out of 100. */
export type ScoreLevel = [floor: number, label: string];

export const DEFAULT_LEVELS: readonly ScoreLevel[] = [
  [85, 'خیلی خوب'],
  [70, 'خوب'],
  [50, 'متوسط'],
  [0, 'نیازمند بهبود'],
];

/** The form's levels, the highest first. */
export function levelsOf(spec: Pick<EvalSpec, 'levels'> | null | undefined): ScoreLevel[] {
  const own = spec?.levels;
  return [...(own?.length ? own : DEFAULT_LEVELS)].sort(([a], [b]) => b - a);
}

/** Where the value stands among the levels, the highest first. What lies below all of them is in the last. */
export function levelAt(levels: readonly ScoreLevel[], value: number): number {
  const at = levels.findIndex(([floor]) => floor <= value);
  return at < 0 ? levels.length - 1 : at;
}

export const levelOf = (levels: readonly ScoreLevel[], value: number): string =>
  levels[levelAt(levels, value)]?.[1] ?? '';
