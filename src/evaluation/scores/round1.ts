/**
 * Rounded to one decimal as the server does it: by the exact stored value, and an exact half to the even tenth.
 * Only quarters can be such halves.
 */
export function round1(value: number): number {
  const isHalf = Number.isInteger(value * 4) && !Number.isInteger(value * 2);
  const tenths = Math.floor(value * 10);
  return isHalf ? (tenths + (tenths % 2)) / 10 : Number(value.toFixed(1));
}
