/*
 * Answers a manager's request for what stands out in the team's last 30 days, and refuses a rep
 * with 403. The figures of each team member are taken for the current span and the one before, and
 * those active now are held against RULES. One pass over the rules feeds both results: sentences
 * about single reps, and findings per rule for larger teams. Beside these, the visits and market
 * news of the whole team are counted into ranked lists of reactions, topics and products.
 */
import type { Anomaly, Finding, InsightsData } from '@/analytics/insights/InsightsData';
import { fa } from '@/core/format';
import { marketNewsOf } from '../../company/ai/market';
import { kpiSpan } from '../../company/figures/kpiPeriods';
import { type RepFigures, repFigures } from '../../company/figures/repFigures';
import { isRep, teamOf } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { countBy, mostFirst } from './market';

/**
 * `broken` decides whether a rep falls under the rule, and `text` words it for that one rep. Both
 * get figures from `repFigures`, but only `broken` sees the earlier span, so a sentence can't
 * quote the old number.
 */
interface Rule {
  kind: string;
  level: 'bad' | 'warn';
  broken: (now: RepFigures, before: RepFigures) => boolean;
  text: (now: RepFigures) => string;
  /** Of several reps together. */
  shared: (reps: number) => string;
}

const RULES: Rule[] = [
  {
    kind: 'coverage',
    level: 'bad',
    // Without the first check a rep with no target doctors could be reported for coverage. Exactly
    // half is enough: 10 of 20 passes, 9 of 20 does not.
    broken: ({ targets, coverage }) => targets > 0 && coverage < 0.5,
    text: ({ covered, targets }) => `از ${fa(targets)} پزشک هدف فقط ${fa(covered)} نفر را دیده است.`,
    shared: (reps) => `${fa(reps)} مدرپ کمتر از نیمی از پزشکان هدف را دیده‌اند.`,
  },
  {
    kind: 'fewer',
    level: 'bad',
    // A drop of up to a tenth is tolerated: after 20 visits, 18 pass and 17 break the rule. With
    // no visits before, the limit is 0 and the rule can't be broken.
    broken: ({ visits }, before) => visits < 0.9 * before.visits,
    text: ({ visits }) => `ویزیت‌ها از دوره قبل کمتر شده و به ${fa(visits)} رسیده است.`,
    shared: (reps) => `ویزیت‌های ${fa(reps)} مدرپ از دوره قبل کمتر شده است.`,
  },
  {
    kind: 'invalid',
    level: 'warn',
    broken: ({ invalid }) => invalid > 0,
    text: ({ invalid }) => `${fa(invalid)} ویزیت نامعتبر دارد.`,
    shared: (reps) => `${fa(reps)} مدرپ ویزیت نامعتبر دارند.`,
  },
  {
    kind: 'double',
    level: 'warn',
    // Doubling the count compares with half the target without a division: of a target of 4, one
    // is too few and two are enough. A target of 0 never breaks the rule.
    broken: ({ double, double_target }) => 2 * double < double_target,
    text: ({ double, double_target }) =>
      `از ${fa(double_target)} دابل ویزیت ماه ${fa(double)} انجام شده است.`,
    shared: (reps) => `${fa(reps)} مدرپ کمتر از نیمی از دابل ویزیت‌های ماه را داشته‌اند.`,
  },
  {
    kind: 'followups',
    level: 'warn',
    broken: ({ open_followups }) => open_followups > 0,
    text: ({ open_followups }) => `${fa(open_followups)} پیگیری عقب‌افتاده دارد.`,
    shared: (reps) => `${fa(reps)} مدرپ پیگیری عقب‌افتاده دارند.`,
  },
];

/** From so many reps on, what is true of several is said once. */
const LARGE_TEAM = 6;

/** What the rules find in the work of a team over 30 days. */
export const insights: Feature = ({ call, company }) => {
  call('GET /admin/insights', {}, (viewer): InsightsData => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    const span = kpiSpan('30');
    const team = teamOf(company, viewer);
    const figures = team.map((person) => ({
      name: person.name,
      now: repFigures(company, person, span),
      before: repFigures(company, person, span, 'before'),
    }));
    // Reps who aren't active now are left out of the rules, since empty figures would break
    // several of them at once. They show up only in the `idle` number.
    const checked = figures.filter(({ now }) => now.active);
    const found = RULES.map((rule) => ({
      rule,
      reps: checked.filter(({ now, before }) => rule.broken(now, before)),
    })).filter(({ reps }) => reps.length > 0);

    // People carry their id as text while visits carry `rep_id` as a number, so the ids are
    // converted before the lookup. Idle reps are included here too.
    const ids = new Set(team.map(({ id }) => Number(id)));
    const visits = company.visits.filter(
      ({ rep_id, checkin }) => ids.has(rep_id) && checkin >= span.now.start,
    );
    // Gives pairs of text and count, highest count first, as an array so that the order is kept
    // explicitly.
    const bars = (texts: string[]) => {
      const counts = countBy(texts, (text) => text);
      return mostFirst(counts).map((text) => [text, counts[text]] as const);
    };
    // Anomalies run rep by rep and, within a rep, in the order of RULES. `findings` is absent, not
    // empty, when fewer than LARGE_TEAM reps were checked; a finding about a single rep uses that
    // rep's name and own sentence instead of the shared one.
    return {
      last_ai: company.teamSummaries.get(viewer.person.id) ?? null,
      anomalies: checked.flatMap(({ name, now, before }) =>
        RULES.filter((rule) => rule.broken(now, before)).map(
          ({ level, text }): Anomaly => ({ rep: name, level, text: text(now) }),
        ),
      ),
      ...(checked.length >= LARGE_TEAM && {
        findings: found.map(
          ({ rule: { kind, level, shared, text }, reps }): Finding => ({
            kind,
            level,
            n: reps.length,
            reps: reps.map(({ name }) => ({ name })),
            text:
              reps[0] && reps.length === 1 ? `${reps[0].name}: ${text(reps[0].now)}` : shared(reps.length),
          }),
        ),
      }),
      idle: figures.length - checked.length,
      mix: {
        reactions: bars(visits.flatMap(({ reaction }) => reaction ?? [])),
        topics: bars(
          marketNewsOf(company, team)
            .filter(({ created_at }) => created_at >= span.now.start)
            .map(({ topic }) => topic),
        ),
        products: bars(visits.flatMap(({ products }) => products)),
      },
    };
  });
};
