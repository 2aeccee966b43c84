import type { Account } from '@/core/client';
import type { PeriodId } from '@/core/kpi';
import { fetchOnce } from '@/core/reads';

export const PATH = '/rep/home';

/** The home opens with these figures. */
export const FIRST: PeriodId = '30';

/**
 * Asks for a rep's home before any screen is made: on a slow phone the answer is there by the time it can be drawn. The
 * home stands beneath whatever the app opens with.
 */
export function readAhead({ role }: Account): void {
  if (role === 'rep') fetchOnce(PATH, { period: FIRST }, 0).catch(() => {});
}
