import { allFigures, rows, withFigures } from '@/core/reads';
import { wholeKpi } from '@/day/targets';
import type { HomePlanning, RepHome } from './RepHome';

type Listed = 'today_plans' | 'today_acts' | 'doubles' | 'plan' | 'recent' | 'fus';

/** The home with all that its cards stand on, whatever the server left out. */
export type WholeHome = Omit<RepHome, Listed> & { [List in Listed]: NonNullable<RepHome[List]> };

const wholePlanning = (planning: HomePlanning): HomePlanning => ({
  ...planning,
  progress: planning.progress && allFigures(planning.progress),
  month: planning.month && withFigures(planning.month, ['value', 'done', 'other']),
});

export const wholeHome = (home: RepHome): WholeHome => ({
  ...withFigures(home, ['overdue', 'team_avg']),
  period: home.period ?? { key: '', label: '' },
  k: wholeKpi(home.k ?? {}),
  prev: home.prev && allFigures(home.prev),
  planning: home.planning && wholePlanning(home.planning),
  coaching: home.coaching && withFigures(home.coaching, ['n', 'avg']),
  grading: home.grading && withFigures(home.grading, ['graded', 'targets']),
  day: home.day && withFigures(home.day, ['planned', 'done', 'visits']),
  today_plans: rows(home.today_plans),
  today_acts: rows(home.today_acts),
  doubles: rows(home.doubles),
  plan: rows(home.plan),
  recent: rows(home.recent),
  fus: rows(home.fus),
});
