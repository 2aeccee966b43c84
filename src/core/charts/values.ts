import { PixelRatio } from 'react-native';

/** JSON knows no missing number but `null`. */
export type Value = number | null | undefined;

export type Format = (value: number) => string;

export function isNumber(value: Value): value is number {
  return Number.isFinite(value);
}

export const sum = (values: readonly Value[]) =>
  values.reduce<number>((total, value) => total + (isNumber(value) ? value : 0), 0);

/** The end of a scale of counts: never below 1, so that nothing divides by 0. */
export const scaleTop = (values: readonly Value[]) => Math.max(1, ...values.filter(isNumber));

export const clamp = (value: number, from: number, to: number) => Math.max(from, Math.min(to, value));

/** Where a value stands on a scale from 0, as a share of it. */
export function shareOf(value: Value, top: number): number {
  const share = (value ?? 0) / top;
  return Number.isNaN(share) ? 0 : clamp(share, 0, 1);
}

/** The small texts of a chart have fixed places: they grow only so far with the phone's font. */
export const LARGEST_FONT = 1.3;

/** Text is not measured before it is drawn: this is what the longest of some small texts takes, with room around it. */
export const textWidth = (texts: readonly string[], room: number) =>
  6.2 * Math.min(PixelRatio.getFontScale(), LARGEST_FONT) * Math.max(0, ...texts.map((text) => text.length)) +
  room;
