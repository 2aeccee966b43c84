/*
 * Builds three table blocks of the dashboard: reps by score, products and provinces. Each takes
 * the scope, narrows it to one rep, product or province per row and has the shared helpers count
 * visits, target doctors and evaluations for that part. Measured columns stand next to made-up
 * ones, which the blocks name in `mock_cols` or mark in their components.
 */
import type { BiBlock } from '@/analytics/context/BiBlock';
import { isValid } from '../../company/visits/visits';
import { byCategory, categoryLabel, objectionsOf } from './objections';
import { salesOf } from './sales';
import { type Scope, share, total, visitsOf } from './scope';
import { COMPONENTS, scoreOf, type Weights } from './score';
import { targetsOf } from './targets';
import { evaluationsOf, workdays } from './tiles';

/** The reps of the context by their score. Without demonstration data the other weights grow to 100. */
export function scorecard(scope: Scope, weights: Weights, withMock: boolean): BiBlock {
  const counted = Object.entries(weights).filter(([key]) => withMock || !COMPONENTS[key]?.mock);
  const all = total(counted.map(([, weight]) => weight));
  // Without the mock components the weights left add up to 80, so the 30 of visits becomes 37.5.
  // If all weights are 0 they stay 0, which avoids a division by zero.
  const used = Object.fromEntries(counted.map(([key, weight]) => [key, all > 0 ? (100 * weight) / all : 0]));
  const rows = scope.people.map((person) => {
    const evaluations = evaluationsOf({ ...scope, people: [person] });
    return {
      rep: { id: Number(person.id), name: person.name, area: person.area },
      ...scoreOf(scope, person, used),
      coaching: share(total(evaluations.map((one) => one.total)), evaluations.length),
    };
  });
  // Reps with enough of a sample come first, then those with a small one, then the idle, whatever
  // their totals.
  const place = (row: (typeof rows)[number]) => (row.idle ? 2 : row.low_sample ? 1 : 0);
  // The order has to be settled here, since the rank is the position in the sorted list; reps with
  // equal totals still get different ranks.
  rows.sort((one, two) => place(one) - place(two) || (two.total ?? 0) - (one.total ?? 0));
  return {
    id: 'scorecard',
    kind: 'scorecard',
    title: 'رتبه مدرپ‌ها',
    components: COMPONENTS,
    used,
    weights,
    include_mock: withMock,
    rows: rows.map((row, at) => ({ ...row, rank: at + 1 })),
  };
}

export function productTable(scope: Scope): BiBlock {
  const visits = visitsOf(scope);
  const doctors = targetsOf(scope);
  const products = [...new Set(scope.people.flatMap(({ line }) => line?.products ?? []))];
  const rows = products.map((product, at) => {
    // A visit that presented two products counts in both rows, so the rows can add up to more than
    // the visits of the context.
    const own = visits.filter((one) => one.products.includes(product));
    const reactions = own.flatMap(({ reactions: all }) => all[product] ?? []);
    const seen = new Set(own.filter((one) => one.ctype === 'doctor' && isValid(one)).map(({ cid }) => cid));
    // One entry for each pair of rep and doctor: a doctor on two reps' lists counts twice in the
    // need, and a valid visit by either rep covers both entries.
    const need = doctors.filter(({ doctor }) => doctor.grades[product]);
    const [top] = byCategory(own);
    const done = need.filter(({ doctor }) => seen.has(doctor.id)).length;
    return {
      product,
      visits: own.length,
      messages: total(own.map(({ messages }) => messages.length)),
      coverage: share(done, need.length),
      cov_done: done,
      cov_need: need.length,
      objection_rate: share(own.filter((visit) => objectionsOf(visit).length > 0).length, own.length),
      top_objection: top ? categoryLabel(top[0]) : null,
      positive: share(reactions.filter((one) => ['مثبت', 'علاقه‌مند'].includes(one)).length, reactions.length),
      reaction_n: reactions.length,
      // the newest product isn't sold yet
      sales: at === 2 ? null : salesOf(own.length),
      attainment: at === 2 ? null : 0.72 + at * 0.06,
      rx_share: 0.08 + ((at * 7) % 20) / 100,
    };
  });
  // Rows without visits are dropped only now, because the made-up columns depend on a product's
  // place in the full list.
  return {
    id: 'products',
    kind: 'product_table',
    title: 'محصولات',
    mock: false,
    rows: rows.filter((row) => row.visits > 0),
    mock_cols: ['sales', 'attainment', 'rx_share'],
  };
}

export function provinceTable(scope: Scope): BiBlock {
  // Taken once for everybody in the context, not for each province, so all rows divide by the same
  // days: 120 visits by 3 reps in 20 days are 2 per day.
  const [gone] = workdays(scope);
  // People without a region are in no row.
  const provinces = [...new Set(scope.people.flatMap(({ region }) => region ?? []))];
  return {
    id: 'provinces',
    kind: 'province_table',
    title: 'استان‌ها',
    mock_cols: ['sales', 'attainment'],
    rows: provinces.map((province, at) => {
      const own = { ...scope, people: scope.people.filter(({ region }) => region === province) };
      const visits = visitsOf(own).length;
      const doctors = targetsOf(own);
      return {
        province,
        reps: own.people.length,
        per_day: visits > 0 ? share(visits, gone * own.people.length) : null,
        coverage: share(doctors.filter((one) => one.visits > 0).length, doctors.length),
        sales: visits > 0 ? salesOf(visits) : null,
        attainment: visits > 0 ? 0.7 + at * 0.05 : null,
      };
    }),
  };
}
