/** What people read and type amounts in. Analytics alone show rials as they are stored, and say so. */
export const CURRENCY = 'تومان';

/** Amounts are stored in rials and typed in tomans; `money` shows one. */
export const rialOf = (tomans: number): number => Math.round(tomans * 10);

/** Not rounded. */
export const tomanOf = (rials: number): number => rials / 10;
