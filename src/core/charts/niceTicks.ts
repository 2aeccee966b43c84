import { en, fa } from '@/core/format';
import type { Format } from './values';

const STEPS = [1, 2, 2.5, 5];

/** Washes out what counting in binary leaves behind: 0.1 × 3 is 0.3. */
const clean = (value: number) => Number(value.toFixed(9));

/** Round numbers from 0 until `max` is covered; the last one is the top of the scale. */
export function niceTicks(max: number, intervals = 4): number[] {
  if (!(max > 0) || !Number.isFinite(max)) return [0, 1];
  const raw = max / intervals;
  const magnitude = 10 ** Math.floor(Math.log10(raw));
  const step = (STEPS.find((factor) => factor >= raw / magnitude) ?? 10) * magnitude;
  const count = Math.max(1, Math.ceil(max / step - 1e-9));
  return Array.from({ length: count + 1 }, (_, i) => clean(i * step));
}

/** What a format may count in, as a power of ten: percent, ones, thousands, millions … */
const POWERS = [-2, 0, 3, 6, 9, 12];

/** Formats round, but a tick is exact: 2.5 stays "۲٫۵", and 0.125 as a percentage "۱۲٫۵٪". */
export function tickText(tick: number, format: Format): string {
  const text = format(tick);
  const written = /[۰-۹٬٫]+/.exec(text)?.[0] ?? '';
  const shown = Number(en(written).replaceAll('٬', '').replace('٫', '.'));
  const power = shown ? Math.round(Math.log10(tick / shown)) : text.includes('٪') ? -2 : 0;
  const exact = clean(tick / 10 ** power);
  return POWERS.includes(power) && !Number.isInteger(exact) ? text.replace(written, fa(exact)) : text;
}
