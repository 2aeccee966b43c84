import type { BiBlock } from '@/analytics/context/BiBlock';
import { repFigures } from '../../company/figures/repFigures';
import { byCategory, categoryLabel, objectionsOf } from './objections';
import { salesOf } from './sales';
import { type Scope, share, total, visitsOf } from './scope';
import { targetsOf } from './targets';
import { evaluationsOf, workdays } from './tiles';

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

/** The reps of the context by their score. Without demonstration data the other weights grow to 100. */
export function scorecard(scope: Scope, weights: Weights, withMock: boolean): BiBlock {
  const counted = Object.entries(weights).filter(([key]) => withMock || !COMPONENTS[key]?.mock);
  const all = total(counted.map(([, weight]) => weight));
  const used = Object.fromEntries(counted.map(([key, weight]) => [key, all > 0 ? (100 * weight) / all : 0]));
  const [gone, days] = workdays(scope);
  const passed = days > 0 ? gone / days : 1;

  const rows = scope.people.map((person, at) => {
    const own = { ...scope, people: [person] };
    const figures = repFigures(scope.company, person, scope.span);
    const visits = visitsOf(own);
    const percent = (part: number, whole: number) => Math.min(100, 100 * (share(part, whole) ?? 0));
    const components: Record<string, number | null> = {
      visits: percent(figures.visits, (figures.target ?? 0) * passed),
      coverage: 100 * figures.coverage,
      messages: percent(visits.filter((visit) => visit.messages.length > 0).length, visits.length),
      double: percent(figures.double, figures.double_target * passed),
      rx: 35 + ((at * 17) % 55),
      market: at % 5 === 4 ? null : 25 + ((at * 29) % 65),
    };
    const contribution = Object.fromEntries(
      Object.entries(used).map(([key, weight]) => [key, ((components[key] ?? 0) * weight) / 100]),
    );
    const idle = !figures.active;
    const evaluations = evaluationsOf(own);
    return {
      rep: { id: Number(person.id), name: person.name, area: person.area },
      ...{ idle, contribution, components },
      total: idle ? null : total(Object.values(contribution)),
      low_sample: !idle && (visits.length < ENOUGH || figures.targets < ENOUGH),
      coaching: share(total(evaluations.map((one) => one.total)), evaluations.length),
    };
  });
  const place = (row: (typeof rows)[number]) => (row.idle ? 2 : row.low_sample ? 1 : 0);
  rows.sort((one, two) => place(one) - place(two) || (two.total ?? 0) - (one.total ?? 0));
  return {
    ...{ id: 'scorecard', kind: 'scorecard', title: 'رتبه مدرپ‌ها' },
    ...{ components: COMPONENTS, used, weights, include_mock: withMock },
    rows: rows.map((row, at) => ({ ...row, rank: at + 1 })),
  };
}

export function productTable(scope: Scope): BiBlock {
  const visits = visitsOf(scope);
  const doctors = targetsOf(scope);
  const products = [...new Set(scope.people.flatMap(({ line }) => line?.products ?? []))];
  const rows = products.map((product, at) => {
    const own = visits.filter((one) => one.products.includes(product));
    const reactions = own.flatMap(({ reactions: all }) => all[product] ?? []);
    const seen = new Set(own.filter(({ ctype }) => ctype === 'doctor').map(({ cid }) => cid));
    const need = doctors.filter(({ doctor }) => doctor.grades[product]);
    const [top] = byCategory(own);
    const done = need.filter(({ doctor }) => seen.has(doctor.id)).length;
    return {
      ...{ product, visits: own.length, messages: total(own.map(({ messages }) => messages.length)) },
      ...{ coverage: share(done, need.length), cov_done: done, cov_need: need.length },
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
  return {
    ...{ id: 'products', kind: 'product_table', title: 'محصولات', mock: false },
    ...{ rows: rows.filter((row) => row.visits > 0), mock_cols: ['sales', 'attainment', 'rx_share'] },
  };
}

export function provinceTable(scope: Scope): BiBlock {
  const [gone] = workdays(scope);
  const provinces = [...new Set(scope.people.flatMap(({ region }) => region ?? []))];
  return {
    ...{ id: 'provinces', kind: 'province_table', title: 'استان‌ها', mock_cols: ['sales', 'attainment'] },
    rows: provinces.map((province, at) => {
      const own = { ...scope, people: scope.people.filter(({ region }) => region === province) };
      const visits = visitsOf(own).length;
      const doctors = targetsOf(own);
      return {
        ...{ province, reps: own.people.length },
        per_day: visits > 0 ? share(visits, gone * own.people.length) : null,
        coverage: share(doctors.filter((one) => one.visits > 0).length, doctors.length),
        sales: visits > 0 ? salesOf(visits) : null,
        attainment: visits > 0 ? 0.7 + at * 0.05 : null,
      };
    }),
  };
}
