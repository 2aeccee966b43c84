import type { ToneName } from '@/core/theme';

/** How good a value is. */
export type LevelName = 'ok' | 'warn' | 'bad';

export const levelTone: Record<LevelName, ToneName> = { ok: 'green', warn: 'amber', bad: 'red' };

/** `ok` and `warn` are the least values of their levels. */
export function level(value: number, ok: number, warn: number): LevelName {
  if (value >= ok) return 'ok';
  return value >= warn ? 'warn' : 'bad';
}
