import { addDays, g2j, JMONTHS, partsOf } from '@/core/format';
import { type Scope, total, visitsOf } from './scope';

/** Nobody delivers sales yet: they are made up of the visits, so that they go with the filters. */
const EACH_VISIT = 38_500_000;

export const salesOf = (visits: number) => visits * EACH_VISIT;

const CITIES = ['تهران', 'کرج', 'اصفهان', 'شیراز', 'مشهد', 'تبریز', 'رشت', 'ساری', 'قزوین', 'قم', 'اهواز'];
const BRANCHES = [...CITIES, 'یزد', 'کرمان'];

/** What each branch of the wholesaler sold; together all sales of the context. */
export function branchSales(scope: Scope): { branch: string; amount: number }[] {
  const amount = salesOf(visitsOf(scope).length);
  const weights = BRANCHES.map((_, at) => BRANCHES.length + 4 - at);
  const all = total(weights);
  const rows = BRANCHES.map((city, at) => ({
    branch: `شعبه ${city}`,
    amount: Math.floor((amount * (weights[at] ?? 0)) / all),
  }));
  const rest = amount - total(rows.map((row) => row.amount));
  return rows.map((row, at) => (at === 0 ? { ...row, amount: row.amount + rest } : row));
}

/** The twelve months up to the end of the period. */
export function monthSales(scope: Scope): { month: string; amount: number; growth: number | null }[] {
  const each = Math.round(salesOf(visitsOf(scope).length) / 12);
  return Array.from({ length: 12 }, (_, at) => {
    const [year, month] = g2j(...partsOf(addDays(scope.span.now.end, (at - 11) * 30)));
    return {
      month: `${JMONTHS[month - 1]} ${year}`,
      amount: Math.round(each * (0.82 + at * 0.033)),
      growth: at === 0 ? null : Math.round((0.033 / (0.82 + (at - 1) * 0.033)) * 100),
    };
  });
}
