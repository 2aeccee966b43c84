import type { HomeDay } from '../RepHome';

/** From this hour on the day can be summed up, also with visits left. */
const EVENING = 15;

/** Whether the rep is offered to tell the manager how the day went. `now` is "HH:MM". */
export function dayEnds({ planned, done, visits }: HomeDay, now: string): boolean {
  const isLate = Number(now.slice(0, 2)) >= EVENING;
  return planned > 0 ? isLate || done >= planned : visits > 0 && isLate;
}
