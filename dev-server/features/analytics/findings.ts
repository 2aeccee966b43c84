/*
 * Puts the figures of a scope into short findings, each with a level and a drill to the records
 * behind it where it has one. The candidates are worked out first, then listed in a fixed order
 * with a falsy value for those that don't apply, filtered, sorted by the votes that the caller
 * passes in, and cut to the first few. The votes belong to the caller; nothing is remembered here.
 */
import type { BiInsight } from '@/analytics/context/BiAnswer';
import { repFigures } from '../../company/figures/repFigures';
import { isInvalid } from '../../company/visits/visits';
import { byCategory, categoryLabel } from './objections';
import { type Scope, visitsOf } from './scope';
import { isTop, targetsOf } from './targets';

const LEVEL_FA = { high: 'مهم', mid: 'قابل توجه', low: 'برای اطلاع' } as const;

/** How many are shown; the server holds back the others. */
const SHOWN = 5;

type Finding = Omit<BiInsight, 'id' | 'level_fa'> & { level: keyof typeof LEVEL_FA };

/** What the figures of a context say, first what was rated useful most often. */
export function findingsOf(scope: Scope, useful: (kind: string) => number) {
  const visits = visitsOf(scope);
  // Inactive reps are removed before any comparison, so they can be neither the weakest nor the
  // busiest.
  const reps = scope.people
    .map((person) => ({ person, figures: repFigures(scope.company, person, scope.span) }))
    .filter(({ figures }) => figures.active);
  // Reps without target doctors are skipped, since their coverage says nothing about their work.
  // If nobody is left this is undefined and the finding falls away.
  const weakest = reps
    .filter(({ figures }) => figures.targets > 0)
    .sort((one, two) => one.figures.coverage - two.figures.coverage)[0];
  // The same test as in the list of unvisited doctors, so this number equals the total of that
  // block.
  const missed = targetsOf(scope).filter((one) => one.visits === 0 && isTop(one)).length;
  const alone = reps.filter(({ figures }) => figures.double === 0);
  const [objection] = byCategory(visits);
  const invalid = visits.filter(isInvalid).length;
  // Copied first, because sort reorders an array in place and would change reps as well.
  const busiest = [...reps].sort((one, two) => two.figures.visits - one.figures.visits)[0];

  // Each entry is a finding or something falsy. A count of 0 stands for itself, which is why the
  // type allows 0. The order written here is the one shown while nothing has been rated.
  const found: (Finding | false | undefined | 0)[] = [
    weakest && {
      kind: 'coverage',
      level: 'high',
      title: `پوشش ${weakest.person.name} ${Math.round(100 * weakest.figures.coverage)} درصد است`,
      detail: `${weakest.figures.covered} از ${weakest.figures.targets} پزشک هدف ویزیت شده‌اند.`,
      drill: { metric: 'coverage', rep: weakest.person.id },
    },
    missed && {
      kind: 'missed',
      level: 'high',
      drill: { metric: 'frequency', bucket: 0, top: 1 },
      title: `${missed} پزشک A و KOL هنوز ویزیت نشده‌اند`,
      detail: 'پزشکان گرید A+ و KOL پیش از پایان بازه دست‌کم یک ویزیت لازم دارند.',
    },
    objection && {
      kind: 'objection',
      level: 'mid',
      title: `بیشترین اعتراض درباره ${categoryLabel(objection[0])} است`,
      detail: `${objection[1]} بار در ${visits.length} ویزیت.`,
      drill: { metric: 'objections', category: objection[0] },
    },
    alone.length > 0 && {
      kind: 'double',
      level: 'mid',
      title: `${alone.length} مدرپ در این بازه دابل ویزیت نداشته است`,
      detail: alone
        .slice(0, 3)
        .map(({ person }) => person.name)
        .join('، '),
    },
    busiest &&
      reps.length > 1 && {
        kind: 'busiest',
        level: 'low',
        drill: { metric: 'visits', rep: busiest.person.id },
        title: `${busiest.person.name} با ${busiest.figures.visits} ویزیت پرکارترین مدرپ است`,
      },
    invalid > 0 && {
      kind: 'invalid',
      level: 'low',
      drill: { metric: 'invalid' },
      title: `${invalid} ویزیت نامعتبر است`,
    },
    { kind: 'sales', level: 'low', title: 'فروش با یک هفته تأخیر می‌رسد', drill: { metric: 'sales' } },
    visits.length > 0 && { kind: 'messages', level: 'low', title: 'پیام اثربخشی بیشتر از بقیه گفته شده است' },
  ];
  const all = found.filter((one): one is Finding => !!one);
  // The sort is stable, so kinds with equal votes keep the order above. With busiest at 2, missed
  // at -1 and the others at 0, busiest comes first, coverage second and missed last.
  all.sort((one, two) => useful(two.kind) - useful(one.kind));
  // Each kind occurs at most once, so it can serve as the id. Eight findings give five items and
  // more 3; with five or fewer, more is 0.
  return {
    items: all.slice(0, SHOWN).map((one) => ({ ...one, id: one.kind, level_fa: LEVEL_FA[one.level] })),
    more: Math.max(0, all.length - SHOWN),
  };
}
