import { rows, withFigures } from '@/core/reads';
import { wholeKpi } from '@/day/targets';
import type { RepHome } from './RepHome';

type Listed = 'today_plans' | 'today_acts' | 'doubles' | 'plan' | 'recent' | 'fus';

/** The home with all that its cards stand on, whatever the server left out. */
export type WholeHome = Omit<RepHome, Listed> & { [List in Listed]: NonNullable<RepHome[List]> };

export const wholeHome = (home: RepHome): WholeHome => ({
  ...home,
  period: home.period ?? { key: '', label: '' },
  k: wholeKpi(home.k ?? {}),
  day: home.day && withFigures(home.day, ['planned', 'done', 'visits']),
  today_plans: rows(home.today_plans),
  today_acts: rows(home.today_acts),
  doubles: rows(home.doubles),
  plan: rows(home.plan),
  recent: rows(home.recent),
  fus: rows(home.fus),
});
