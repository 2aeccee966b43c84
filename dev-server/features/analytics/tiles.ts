/*
 * Works out the tiles at the top of the dashboard. `measure` gathers the same figures for the
 * period and for the days before it, and `tilesOf` turns each pair into a value, a change and,
 * where there is a target, a status. Targets are for the whole period, so they are scaled by the
 * working days gone before a value is judged. On the page of a single rep a third measurement, of
 * everybody in the rep's line, gives the team's value for comparison.
 */
import type { BiTile } from '@/analytics/context/BiAnswer';
import type { BiStatus } from '@/analytics/context/tones';
import type { DaySpan } from '@/periods/model/Period';
import { type RepFigures, repFigures } from '../../company/figures/repFigures';
import { workingDays } from '../../company/periods/selectionFigures';
import type { StoredEvaluation } from '../../company/visits/evaluations';
import { METRICS } from './metrics';
import { objectionsOf } from './objections';
import { salesOf } from './sales';
import { countedVisits, type Scope, share, total, visitsOf } from './scope';
import { lastSeen } from './spans';

const STATUS_FA: Record<BiStatus, string> = {
  ahead: 'جلوتر از برنامه',
  on: 'در مسیر',
  watch: 'نیازمند توجه',
  behind: 'عقب',
  none: '',
};

function statusOf(value: number | null, expected: number | null): BiStatus {
  // An expected value of 0 also ends here, which keeps the division below from giving infinity.
  if (value === null || !expected) return 'none';
  // 45 where 50 were expected is 0.9 and needs watching; 50 is on course and 55 is ahead.
  const reached = value / expected;
  return reached >= 1.1 ? 'ahead' : reached >= 1 ? 'on' : reached >= 0.8 ? 'watch' : 'behind';
}

/** Working days of the period: gone, and all. Of several people, who have holidays of their own, the average. */
export function workdays({ company, people, span }: Scope): [gone: number, all: number] {
  // With nobody in the context the average is null and becomes 0. Averages are rounded to whole
  // days: 20 and 21 make 21.
  const count = (until: string) =>
    Math.round(
      share(total(people.map((one) => workingDays(company, one, span.now.start, until))), people.length) ?? 0,
    );
  // While the period runs the first count stops at today; once it is over both are the same.
  return [count(lastSeen(span.now)), count(span.now.end)];
}

/** Final evaluations of the context's double visits. */
export function evaluationsOf(scope: Scope, days?: DaySpan): StoredEvaluation[] {
  // Without `days` the default of `visitsOf` applies, which is the current period.
  const visits = new Set(visitsOf(scope, days).map(({ id }) => id));
  return scope.company.evaluations.filter(
    ({ status, visit_id }) => status === 'final' && visits.has(visit_id),
  );
}

const average = (evaluations: StoredEvaluation[]) =>
  share(total(evaluations.map((one) => one.total)), evaluations.length);

/** All that the tiles tell of one span of days. */
function measure(scope: Scope, when: 'now' | 'before') {
  const days = scope.span[when];
  const visits = visitsOf(scope, days);
  const reps: RepFigures[] = scope.people.map((one) => repFigures(scope.company, one, scope.span, when));
  // Sums are divided, not averages averaged: 8 of 10 and 10 of 40 doctors covered make 18 / 50, or
  // 36%, so reps with long lists weigh more.
  const sum = (key: 'covered' | 'targets' | 'double' | 'double_target') => total(reps.map((one) => one[key]));
  // Visits without a reaction are skipped, so the positive share is of the reactions recorded and
  // not of all visits.
  const reactions = visits.flatMap(({ reaction }) => reaction ?? []);
  const evaluations = evaluationsOf(scope, days);
  return {
    visits: visits.length,
    target: total(reps.map((one) => one.target)),
    counted: countedVisits(scope, days).length,
    coverage: share(sum('covered'), sum('targets')),
    double: sum('double'),
    doubleTarget: sum('double_target'),
    objections: share(visits.filter((visit) => objectionsOf(visit).length > 0).length, visits.length),
    reactions: reactions.length,
    positive: share(reactions.filter((one) => ['مثبت', 'علاقه‌مند'].includes(one)).length, reactions.length),
    evaluations: evaluations.length,
    score: average(evaluations),
  };
}

/**
 * What a tile has to bring itself; `tile` fills in the rest.
 */
type Known = Partial<BiTile> & Pick<BiTile, 'metric' | 'value'>;

export function tilesOf(scope: Scope): BiTile[] {
  const now = measure(scope, 'now');
  const before = measure(scope, 'before');
  const [gone, all] = workdays(scope);
  // Without working days the whole target is expected.
  const passed = all > 0 ? gone / all : 1;
  const isAlone = scope.view === 'rep';
  // The line is compared as an object, not by name. The rep's own work is part of the team's
  // figures.
  const colleagues = scope.company.people.filter(({ line }) => line && line === scope.people[0]?.line);
  const team = isAlone ? measure({ ...scope, people: colleagues }, 'now') : undefined;

  // `known` is spread last, so whatever a tile brings, such as its `delta` or `low_n`, wins over
  // the defaults here. `target` is taken out first because the status needs it.
  const tile = ({ target = null, ...known }: Known): BiTile => {
    const { label, good, mock } = METRICS[known.metric] ?? { label: known.metric };
    // Halfway through the period a target of 0.85 expects 0.425. A tile can set its own
    // expectation: an evaluation score of 80 is due from the first day.
    const expected = target === null ? null : (known.expected ?? target * passed);
    const status = statusOf(known.value ?? null, expected);
    return {
      label,
      good,
      mock,
      target,
      expected,
      status,
      status_fa: STATUS_FA[status],
      delta: null,
      low_n: false,
      ...known,
    };
  };
  // next to nothing was recorded before the company began with the app
  const grown = (one: number, two: number) => ({ delta: 10 * two > one ? (one - two) / two : null });
  // Shares and scores change by a plain difference: from 0.55 to 0.62 is 0.07, where `grown` would
  // give the change relative to the earlier value.
  const moved = (one: number | null, two: number | null) => ({
    delta: one === null || two === null ? null : one - two,
    delta_kind: 'pp',
  });

  // Targets of 0 become null, so that such a tile shows no target and no status. Sales are a fixed
  // multiple of the visits, which is why they borrow the growth of the visits.
  return [
    tile({
      metric: 'visits',
      value: now.visits,
      unit: 'count',
      ...grown(now.visits, before.visits),
      sub: isAlone ? null : `${scope.people.length} مدرپ`,
    }),
    tile({
      metric: 'goal',
      value: now.counted,
      unit: 'count',
      target: now.target || null,
      ...grown(now.counted, before.counted),
    }),
    tile({
      metric: 'coverage',
      value: now.coverage,
      unit: 'pct',
      target: 0.85,
      ...moved(now.coverage, before.coverage),
      team: team?.coverage ?? null,
    }),
    tile({
      metric: 'pace',
      drill: 'visits',
      value: share(now.visits, gone),
      unit: 'rate',
      sub: `در ${gone} روز کاری`,
    }),
    tile({
      metric: 'double',
      value: now.double,
      unit: 'count',
      target: now.doubleTarget || null,
      ...grown(now.double, before.double),
    }),
    tile({
      metric: 'evaluations',
      value: now.score,
      unit: 'score',
      target: 80,
      expected: 80,
      ...moved(now.score, before.score),
      low_n: now.evaluations < 5,
      n: now.evaluations,
      team: team?.score ?? null,
    }),
    tile({
      metric: 'objections',
      value: now.objections,
      unit: 'pct',
      ...moved(now.objections, before.objections),
    }),
    tile({
      metric: 'positive',
      value: now.positive,
      unit: 'pct',
      low_n: now.reactions < 60,
      ...moved(now.positive, before.positive),
    }),
    tile({
      metric: 'sales',
      value: salesOf(now.visits),
      unit: 'rial',
      target: salesOf(now.target) || null,
      ...grown(now.visits, before.visits),
    }),
    tile({ metric: 'rx', value: null, unit: 'count' }),
  ];
}
