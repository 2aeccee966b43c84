import type { Palette } from '@/core/theme';

export type MeterTone = 'ok' | 'warn' | 'bad';

/** How far on the way to a target is good enough. */
export const toneOf = (frac: number): MeterTone => (frac >= 0.9 ? 'ok' : frac >= 0.6 ? 'warn' : 'bad');

const COLORS = { ok: 'green', warn: 'amber', bad: 'red' } as const;

export const toneColor = (c: Palette, tone: MeterTone) => c[COLORS[tone]];

type Shown = number | string | null | undefined;

/** The share of its target that a figure has reached; none for texts and where there is no target. */
export function reached(value: Shown, target: Shown): number | undefined {
  return typeof value === 'number' && typeof target === 'number' && target > 0 ? value / target : undefined;
}
