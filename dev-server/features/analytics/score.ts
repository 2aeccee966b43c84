/*
 * Rates one rep on six components and adds them up by weight. The rep's figures, their visits in
 * the context and the share of working days gone give four components; the two marked as mock are
 * made up from the rep's id. The weights handed in have to add up to 100, as those of WEIGHTS do,
 * for the total to be on a scale to 100.
 */
import { repFigures } from '../../company/figures/repFigures';
import type { Person } from '../../company/people/people';
import { type Scope, share, total, visitsOf } from './scope';
import { workdays } from './tiles';

export type Weights = Record<string, number>;

export const COMPONENTS: Record<string, { label: string; mock: boolean }> = {
  visits: { label: 'ویزیت در برابر هدف', mock: false },
  coverage: { label: 'پوشش پزشکان هدف', mock: false },
  messages: { label: 'ارائه پیام‌ها', mock: false },
  double: { label: 'دابل ویزیت', mock: false },
  rx: { label: 'نسخه‌نویسی', mock: true },
  market: { label: 'توسعه بازار', mock: true },
};

export const WEIGHTS: Weights = {
  visits: 30,
  coverage: 25.25,
  messages: 14.75,
  double: 10,
  rx: 12.5,
  market: 7.5,
};

/** With a longer sample than this a score means something. */
const ENOUGH = 8;

/** A rep's score, the same for everybody who looks at it: from 0 to 100 for each component, and what that adds. */
export function scoreOf(scope: Scope, person: Person, used: Weights) {
  const own = { ...scope, people: [person] };
  const figures = repFigures(scope.company, person, scope.span);
  const visits = visitsOf(own);
  const [gone, days] = workdays(own);
  // Goals shrink to the days gone: with 20 of 60 working days behind, a target of 90 asks for 30.
  // A period without working days counts as over.
  const passed = days > 0 ? gone / days : 1;
  // More than the goal still gives 100; without a goal `share` is null, which gives 0.
  const percent = (part: number, whole: number) => Math.min(100, 100 * (share(part, whole) ?? 0));
  const id = Number(person.id);
  // The made-up values depend on the id alone and so don't change between calls: id 12 gives 35 +
  // 204 % 55 = 74 and 25 + 348 % 65 = 48.
  const components: Record<string, number | null> = {
    visits: percent(figures.target_done ?? 0, (figures.target ?? 0) * passed),
    coverage: 100 * figures.coverage,
    messages: percent(visits.filter((visit) => visit.messages.length > 0).length, visits.length),
    double: percent(figures.double, figures.double_target * passed),
    rx: 35 + ((id * 17) % 55),
    market: id % 5 === 4 ? null : 25 + ((id * 29) % 65),
  };
  // A component that is null adds 0; its weight isn't spread over the others.
  const contribution = Object.fromEntries(
    Object.entries(used).map(([key, weight]) => [key, ((components[key] ?? 0) * weight) / 100]),
  );
  const idle = !figures.active;
  return {
    idle,
    contribution,
    components,
    total: idle ? null : total(Object.values(contribution)),
    low_sample: !idle && (visits.length < ENOUGH || figures.targets < ENOUGH),
  };
}
