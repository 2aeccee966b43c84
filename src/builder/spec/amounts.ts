/** Amounts are stored in rials and typed in tomans. */
export const rialOf = (tomans: number): number => Math.round(tomans * 10);

export const tomanOf = (rials: number): number => rials / 10;
