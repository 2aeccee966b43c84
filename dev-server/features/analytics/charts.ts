/*
 * Turns the visits, targets and evaluations of a scope into chart and list blocks. Each exported
 * function is independent and gives plain data: an id, a kind, a title, the figures, and in drill
 * the metric whose records lie behind them. The two sales blocks derive their figures from visit
 * counts through salesOf and are marked as mock. Both weekly charts share weeksOf, so their points
 * stand for the same weeks.
 */
import type { BiBlock } from '@/analytics/context/BiBlock';
import { addDays, daysBetween, g2j, isWorkday, jdate, partsOf, satIndex } from '@/core/format';
import { refOf, specialties, titleOf } from '../../company/customers/customers';
import { objectionCategories } from '../../company/customers/messages';
import { goalOf } from '../../company/figures/goal';
import { byCategory, categoryLabel, objectionsOf } from './objections';
import { dimsOf } from './records';
import { salesOf } from './sales';
import { type Scope, share, total, visitsOf } from './scope';
import { lastSeen } from './spans';
import { inBucket, isTop, targetsOf } from './targets';

const two = (value: number) => String(value).padStart(2, '0');

/** Visits of each week; the first and the last may be shorter. No week begins on its days off. */
function weeksOf(scope: Scope) {
  const first = scope.span.now.start;
  // When the period opens on a day off, the first week begins at the next day with index 0: from
  // index 6 that is one day later. Visits on the skipped days are in no week.
  const start = !isWorkday(first) ? addDays(first, 7 - satIndex(first)) : first;
  const end = lastSeen(scope.span.now);
  // Cut to the day, so that the comparisons below work on plain date text and include both ends of
  // a week.
  const days = visitsOf(scope).map(({ checkin }) => checkin.slice(0, 10));
  const weeks: { label: string; count: number }[] = [];
  // Only the first step can be shorter than seven days. From a day with index 3 the week runs
  // three more days, to index 6, and the next one begins four days on, at index 0.
  for (let from = start; from <= end; from = addDays(from, 7 - satIndex(from))) {
    const until = addDays(from, 6 - satIndex(from));
    // The label is the first day of the week as g2j gives it, without the year.
    const [, month, day] = g2j(...partsOf(from));
    weeks.push({
      label: `${two(month)}/${two(day)}`,
      count: days.filter((one) => one >= from && one <= until).length,
    });
  }
  return weeks;
}

/** What the reps' goals ask of a whole week. */
function weeklyGoal({ company, people, span }: Scope): number {
  // Spreads the goals of the whole period evenly over its days. The 1 counts the last day too: a
  // goal of 120 over 30 days asks for 7 × 120 / 30 = 28 a week.
  const all = total(people.map((one) => goalOf(company, one, span, []).target));
  return Math.round((7 * all) / (daysBetween(span.now.start, span.now.end) + 1));
}

export function trend(scope: Scope): BiBlock {
  const weeks = weeksOf(scope);
  const values = weeks.map(({ count }) => count);
  // Weeks of 12, 15 and 9 visits average 12. The divisor is at least 1, so a period without any
  // week yet gives 0 instead of NaN.
  const usual = Math.round(total(values) / Math.max(1, values.length));
  return {
    id: 'trend',
    kind: 'line',
    title: 'ویزیت در هفته',
    drill: 'visits',
    unit: 'count',
    labels: weeks.map(({ label }) => label),
    series: [
      { name: 'ویزیت', values },
      { name: 'میانگین', values: values.map(() => usual), dashed: true },
    ],
    target: weeklyGoal(scope),
    more: { href: '/visits', label: 'همه ویزیت‌ها' },
  };
}

/** Sales come a week late: the last point is missing. */
export function salesTrend(scope: Scope): BiBlock {
  const weeks = weeksOf(scope);
  // The last week is null and not 0, so it reads as unknown and not as a week without sales.
  return {
    id: 'sales',
    kind: 'line',
    title: 'فروش هفتگی',
    drill: 'sales',
    unit: 'rial',
    mock: true,
    labels: weeks.map(({ label }) => label),
    series: [
      {
        name: 'فروش',
        values: weeks.map(({ count }, at) => (at === weeks.length - 1 ? null : salesOf(count))),
      },
    ],
    partial: null,
  };
}

export function frequency(scope: Scope): BiBlock {
  const doctors = targetsOf(scope);
  // The position of a label is its bucket number, used for counting here and as the bucket of a
  // drill. Changing the order would put counts under wrong labels.
  const labels = ['0', '1', '2', '3', '4+'];
  return {
    id: 'frequency',
    kind: 'histogram',
    title: 'پزشکان هدف به تعداد ویزیت',
    drill: 'frequency',
    labels,
    values: labels.map((_, bucket) => doctors.filter((one) => inBucket(one, bucket)).length),
    note: 'هر پزشک در فهرست هر مدرپ جداگانه شمرده می‌شود.',
  };
}

export function objections(scope: Scope): BiBlock {
  return {
    id: 'objections',
    kind: 'bars',
    title: 'اعتراض‌های پزشکان',
    drill: 'objections',
    items: byCategory(visitsOf(scope)).map(([key, value]) => ({ key, label: categoryLabel(key), value })),
  };
}

export function messages(scope: Scope): BiBlock {
  // Messages have no id, so the text itself is the key and different wordings count apart. The
  // eight most frequent are kept; equal counts stay in the order in which they were first seen.
  const counts = new Map<string, number>();
  for (const message of visitsOf(scope).flatMap((visit) => visit.messages))
    counts.set(message, (counts.get(message) ?? 0) + 1);
  return {
    id: 'messages',
    kind: 'bars',
    title: 'پیام‌های ارائه‌شده',
    drill: 'messages',
    items: [...counts]
      .sort(([, one], [, other]) => other - one)
      .slice(0, 8)
      .map(([label, value]) => ({ key: label, label, value })),
  };
}

export function objectionShares(scope: Scope): BiBlock {
  // Each objection counts for every product of its visit: three objections in a visit about two
  // products add three to both, six in all. The totals of the products therefore can't be summed
  // to a number of objections. Visits without products share one row.
  const byProduct = new Map<string, Record<string, number>>();
  for (const visit of visitsOf(scope))
    for (const { category } of objectionsOf(visit))
      for (const product of visit.products.length > 0 ? visit.products : ['بدون محصول']) {
        const counts = byProduct.get(product) ?? {};
        // Objections without a category get a key of their own, which is taken out of the values
        // below but kept in the total: 3 and 1 sorted plus 2 unsorted give values of 3 and 1 and a
        // total of 6.
        counts[category ?? ''] = (counts[category ?? ''] ?? 0) + 1;
        byProduct.set(product, counts);
      }
  return {
    id: 'by-product',
    kind: 'stack',
    title: 'سهم اعتراض‌ها در هر محصول',
    drill: 'objections',
    keys: Object.entries(objectionCategories).map(([key, label]) => ({ key, label })),
    items: [...byProduct].map(([label, { '': unsorted = 0, ...values }]) => ({
      label,
      values,
      total: unsorted + total(Object.values(values)),
    })),
  };
}

export function dimensions(scope: Scope): BiBlock {
  // An evaluation that lacks the skill adds neither a score nor a count, so it doesn't pull the
  // average down.
  const average = (list: ReturnType<typeof dimsOf>, label: string) => {
    const scores = list.flatMap((one) => one.scores[label] ?? []);
    return share(total(scores), scores.length);
  };
  const own = dimsOf(scope);
  // The comparison keeps the period and widens the people to the whole company, the scope's own
  // included. Only skills found in the scope's own evaluations are listed.
  const all = dimsOf({ ...scope, people: scope.company.people });
  return {
    id: 'evaluations',
    kind: 'dots',
    title: 'مهارت‌ها در دابل ویزیت',
    drill: 'evaluations',
    n: own.length,
    value_label: 'این بازه',
    ref_label: 'میانگین شرکت',
    items: [...new Set(own.flatMap(({ scores }) => Object.keys(scores)))].map((label) => ({
      label,
      value: average(own, label),
      ref: average(all, label),
    })),
    more: { href: '/coaching', label: 'مربیگری' },
  };
}

/** The important doctors whom nobody has visited. */
export function unvisited(scope: Scope): BiBlock {
  const doctors = targetsOf(scope).filter((one) => one.visits === 0 && isTop(one));
  // The total counts all of them while the list stops at ten: 14 doctors give total 14 and 10
  // items. The drill parameters ask for the same choice, zero visits and top doctors. On a rep's
  // page the line shows the city, since the rep is already known there.
  return {
    id: 'unvisited',
    kind: 'list',
    title: 'پزشکان مهم ویزیت‌نشده',
    drill: 'frequency',
    drill_params: { metric: 'frequency', bucket: 0, top: 1 },
    total: doctors.length,
    items: doctors.slice(0, 10).map(({ doctor, grade, rep }) => ({
      ref: refOf(doctor),
      badge: grade || null,
      title: titleOf(doctor),
      sub: (doctor.specialty && specialties[doctor.specialty]) || null,
      meta: scope.view === 'rep' ? doctor.city : rep.name,
    })),
  };
}

export function productSales(scope: Scope): BiBlock {
  const visits = visitsOf(scope);
  // Reps of one line share its products, so the set keeps each once, in the order first met. That
  // position decides the target below.
  const products = [...new Set(scope.people.flatMap(({ line }) => line?.products ?? []))];
  return {
    id: 'product-sales',
    kind: 'bullets',
    title: 'فروش محصولات',
    drill: 'growth',
    mock: true,
    items: products.map((label, at) => {
      // Targets are made from the value and the position: with a value of 1000 the first product
      // gets 800, the second 900, the third none and the fourth 1100.
      const value = salesOf(visits.filter((visit) => visit.products.includes(label)).length);
      // the newest product has no target yet
      return { label, value, ...(at !== 2 && { target: Math.round(value * (0.8 + at * 0.1)) }) };
    }),
    note: `داده فروش تا ${jdate(addDays(lastSeen(scope.span.now), -7))}.`,
  };
}
