import type { ProductLine } from '../ProductLine';

/** The active lines of each unit; those without one come first. */
export function byUnit(lines: readonly ProductLine[]): { unit: string; active: ProductLine[] }[] {
  const units = [...new Set(lines.map(({ unit }) => unit ?? ''))].sort();
  return units.map((unit) => ({
    unit,
    active: lines.filter((line) => line.active && (line.unit ?? '') === unit),
  }));
}

/** An id may be a number here and a text there. */
export const isPicked = (picked: readonly number[], id: number): boolean =>
  picked.some((one) => String(one) === String(id));

/** Without the line, or with it at the end. An inactive line that somebody holds stays: no chip takes it out. */
export const withPick = (picked: readonly number[], id: number): number[] =>
  isPicked(picked, id) ? picked.filter((one) => String(one) !== String(id)) : [...picked, id];

export const isSameSet = (one: readonly number[], two: readonly number[]): boolean =>
  one.length === two.length && one.every((id) => isPicked(two, id));
