/** Halves go up. */
export const round2 = (value: number): number => Math.round(value * 100) / 100;
