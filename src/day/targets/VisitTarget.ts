import { num } from '@/core/format';

/** What the server tells of somebody's visits and how many there should be; it is part of every row of key figures. */
export interface VisitTarget {
  /** All visits of the period. */
  visits: number;
  /** How many there should be; none, or nought, for nobody asks for any. */
  target?: number | null;
  /** The visits that count towards it. */
  target_done?: number | null;
  /**
   * What the target counts: "capacity" is what the rep can do in a month, another text names a list of doctors.
   * Null or empty: there is no list to visit. Not there at all: every visit counts. The two aren't the same.
   */
  target_basis?: string | null;
  target_basis_fa?: string | null;
  /** Visits to others than those of the list. */
  target_other?: number | null;
  over_capacity?: number | null;
}

/** The visits that count towards the target. */
export const targetDone = ({ visits, target_basis, target_done }: VisitTarget): number =>
  target_basis === undefined ? visits : (target_done ?? visits);

/** How much of the target is done: above 1 for who did more, 1 where there is none. */
export const targetShare = (k: VisitTarget): number => (k.target ? targetDone(k) / k.target : 1);

/** Says what the target counts. */
export function targetSub(k: VisitTarget): string {
  const { target_basis, target_basis_fa, target_other, over_capacity } = k;
  if (target_basis === undefined) return '';
  if (!target_basis) return 'بدون هدف ویزیت: فهرستی برای ویزیت ندارد';
  return [
    target_basis_fa,
    target_basis !== 'capacity' && target_other && `${num(target_other)} ویزیت دیگر`,
    over_capacity && `${num(over_capacity)} ویزیت بیش از ظرفیت`,
  ]
    .filter(Boolean)
    .join('؛ ');
}
